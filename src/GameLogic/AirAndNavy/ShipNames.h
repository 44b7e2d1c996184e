/*
 * Holds constant lists of ship names, one array for each class or for one navy's share of a class.
 * There is no code to run: the compiler deduces the length of each array from its entries, and the
 * views point at string literals that last as long as the program. Being inline, each array is a
 * single object however many source files include the header. The entries are complete names with
 * any prefix such as HMS or USS, and the same name can occur in several lists, so a name alone
 * does not tell the class.
 */
#pragma once

#include <string_view>

// The names that the ships of each class receive. A class of several navies has one list where its ships
// were the same, else one for each navy.
namespace quorvan::ships::names {

// clang-format off
inline constexpr std::string_view GenericShip[] = {"Default Ship"};
// The names that start with Z and a number are spread over six lists: 1 to 4 here, 5 to 16 in Z5,
// 17 to 22 in Z17, 23 to 30 in Z23, 31 to 34 and 37 to 39 in Z31, and 35, 36 and 43 to 45 in Z35.
// No number stands in two of them, and each list is called after its lowest number.
inline constexpr std::string_view Z1[] = {
    "Z1 Leberecht Maass", "Z2 Georg Thiele", "Z3 Max Schultz", "Z4 Richard Beitzen"};
inline constexpr std::string_view Omaha[] = {
    "USS Omaha", "USS Milwaukee", "USS Cincinnati", "USS Memphis", "USS Marblehead", "USS Trenton"};
// USS Cushing and USS Preston stand here and again under Fletcher. Whoever looks for a ship by its
// name must therefore know the class as well, or will find whichever list comes first.
inline constexpr std::string_view Mahan[] = {
    "USS Mahan", "USS Cummings", "USS Drayton", "USS Lamson", "USS Flusser", "USS Reid", "USS Case",
    "USS Conyngham", "USS Cassin", "USS Shaw", "USS Tucker", "USS Downes", "USS Cushing", "USS Perkins",
    "USS Smith", "USS Preston", "USS Dunlap"};
// USS Quincy is also a name under Baltimore, which in turn shares USS Chicago with Northampton.
// The strings are equal to the last byte.
inline constexpr std::string_view NewOrleans[] = {
    "USS New Orleans", "USS Astoria", "USS Minneapolis", "USS Tuscaloosa", "USS San Francisco", "USS Quincy",
    "USS Vincennes"};
inline constexpr std::string_view County[] = {
    "HMS Berwick", "HMS Cornwall", "HMS Cumberland", "HMS Kent", "HMS Suffolk", "HMS London",
    "HMS Devonshire", "HMS Shropshire", "HMS Sussex", "HMS Norfolk", "HMS Dorsetshire", "HMS Dorsetshire"};
// The first entry is not the ship that the class is called after: HMS King George V has index 2.
// Code must not take entry 0 for the name of the class.
inline constexpr std::string_view KingGeorgeV[] = {
    "HMS Prince of Wales", "HMS Howe", "HMS King George V", "HMS Anson", "HMS Duke of York"};
inline constexpr std::string_view Renown[] = {"HMS Renown", "HMS Repulse"};
// Several classes are called by a letter alone. Where two lists would get the same identifier, one
// has an addition: SClass and SClassBritain, KClass and KClassBritain, TClass and
// TClassDestroyers. Two arrays of the same identifier in this namespace would not compile.
inline constexpr std::string_view EClass[] = {
    "HMS Exmouth", "HMS Echo", "HMS Eclipse", "HMS Electra", "HMS Encounter", "HMS Escapade", "HMS Escort",
    "HMS Esk", "HMS Express"};
inline constexpr std::string_view PClass[] = {
    "HMS Pakenham", "HMS Paladin", "HMS Panther", "HMS Partridge", "HMS Pathfinder", "HMS Penn",
    "HMS Petard", "HMS Porcupine"};
// The names follow no alphabetical order, so a search has to go through the list from the start.
// Some also belong to other classes: USS Monssen stands under Benson too, and USS De Haven under
// AllenMSumner.
inline constexpr std::string_view Fletcher[] = {
    "USS Fletcher", "USS Radford", "USS Jenkins", "USS La Vallette", "USS Nicholas", "USS O'Bannon",
    "USS Chevalier", "USS Saufley", "USS Waller", "USS Strong", "USS Taylor", "USS De Haven", "USS Bache",
    "USS Beale", "USS Guest", "USS Bennett", "USS Fullam", "USS Hudson", "USS Hutchins", "USS Pringle",
    "USS Stanly", "USS Stevens", "USS Halford", "USS Leutze", "USS Philip", "USS Renshaw", "USS Ringgold",
    "USS Schroeder", "USS Sigsbee", "USS Conway", "USS Cony", "USS Converse", "USS Eaton", "USS Foote",
    "USS Spence", "USS Terry", "USS Thatcher", "USS Anthony", "USS Wadsworth", "USS Walker", "USS Brownson",
    "USS Daly", "USS Isherwood", "USS Kimberly", "USS Luce", "USS Abner Read", "USS Ammen", "USS Mullany",
    "USS Bush", "USS Trathen", "USS Hazelwood", "USS Heermann", "USS Hoel", "USS McCord", "USS Miller",
    "USS Owen", "USS The Sullivans", "USS Stephen Potter", "USS Tingey", "USS Twining", "USS Yarnall",
    "USS Boyd", "USS Bradford", "USS Brown", "USS Cowell", "USS Capps", "USS David W. Taylor", "USS Evans",
    "USS John D. Henley", "USS Franks", "USS Haggard", "USS Hailey", "USS Johnston", "USS Laws",
    "USS Longshaw", "USS Morrison", "USS Prichett", "USS Robinson", "USS Ross", "USS Rowe", "USS Smalley",
    "USS Stoddard", "USS Watts", "USS Wren", "USS Aulick", "USS Charles Ausburne", "USS Claxton",
    "USS Dyson", "USS Harrison", "USS John Rodgers", "USS McKee", "USS Murray", "USS Sproston", "USS Wickes",
    "USS William D. Porter", "USS Young", "USS Charrette", "USS Conner", "USS Hall", "USS Halligan",
    "USS Haraden", "USS Newcomb", "USS Bell", "USS Burns", "USS Izard", "USS Paul Hamilton", "USS Twiggs",
    "USS Howorth", "USS Killen", "USS Hart", "USS Metcalf", "USS Shields", "USS Wiley", "USS Abbot",
    "USS Braine", "USS Erben", "USS Stephen Potter", "USS Hale", "USS Sigourney", "USS Stembel",
    "USS Albert W. Grant", "USS Caperton", "USS Cogswell", "USS Ingersoll", "USS Knapp", "USS Bearss",
    "USS John Hood", "USS Van Valkenburgh", "USS Charles J. Badger", "USS Colahan", "USS Dashiell",
    "USS Bullard", "USS Kidd", "USS Bennion", "USS Heywood L. Edwards", "USS Richard P. Leary", "USS Bryant",
    "USS Black", "USS Chauncey", "USS Clarence K. Bronson", "USS Cotten", "USS Dortch", "USS Gatling",
    "USS Healy", "USS Hickox", "USS Hunt", "USS Lewis Hancock", "USS Marshall", "USS McDermut",
    "USS McGowan", "USS McNair", "USS Melvin", "USS Hopewell", "USS Porterfield", "USS Stockham",
    "USS Wedderburn", "USS Picking", "USS Halsey Powell", "USS Uhlmann", "USS Remey", "USS Wadleigh",
    "USS Norman Scott", "USS Mertz", "USS Callaghan", "USS Cassin Young", "USS Irwin", "USS Preston",
    "USS Benham", "USS Cushing", "USS Monssen", "USS Jarvis", "USS Porter", "USS Colhoun", "USS Gregory",
    "USS Little", "USS Rooks", "USS Melvin"};
// Accented letters take more than one byte in UTF-8. "Nicolò Zeno" has 11 characters but a size of
// 12, as ò takes two. Code that cuts or pads names by size() must not count on one byte for each
// letter.
inline constexpr std::string_view Navigatori[] = {
    "Alvise da Mosto", "Antonio da Noli", "Nicoloso da Recco", "Giovanni da Verrazzano",
    "Lanzerotto Malocello", "Leone Pancaldo", "Emanuele Pessagno", "Antonio Pigafetta", "Luca Tarigo",
    "Antoniotto Usodimare", "Ugolino Vivaldi", "Nicolò Zeno"};
inline constexpr std::string_view Oriani[] = {
    "Alfredo Oriani", "Vincenzo Gioberti", "Giosuè Carducci", "Vittorio Alfieri"};
// These eleven stand in alphabetical order. The identifier is the word for the whole group, not
// the name of a ship in it, as with County, Tribal, Battle and Flower.
inline constexpr std::string_view Soldati[] = {
    "Alpino", "Artigliere", "Ascari", "Aviere", "Bersagliere", "Camicia Nera", "Carabiniere", "Corazziere",
    "Fuciliere", "Granatiere", "Lanciere"};
// Tigre is also a name under Chacal and ChacalVichyFrance. No prefix tells the navies apart here,
// as the Italian and French names are stored bare.
inline constexpr std::string_view Leone[] = {"Leone", "Pantera", "Tigre"};
// Scirocco here and Sirocco under Bourrasque are two different names, one letter apart. A
// comparison that forgives small differences in spelling would mix them up.
inline constexpr std::string_view Maestrale[] = {"Maestrale", "Grecale", "Libeccio", "Scirocco"};
inline constexpr std::string_view OClass[] = {"HMS Onslow", "HMS Offa", "HMS Onslaught", "HMS Oribi"};
// Four of these eight, Quilliam, Quail, Quality and Quentin, make up QClassLate as well. A change
// of spelling has to be made in both lists to keep them alike.
inline constexpr std::string_view QClass[] = {
    "HMS Quilliam", "HMS Quadrant", "HMS Quail", "HMS Quality", "HMS Queenborough", "HMS Quentin",
    "HMS Quiberon", "HMS Quickmatch"};
inline constexpr std::string_view RClass[] = {
    "HMS Rotherham", "HMS Racehorse", "HMS Raider", "HMS Rapid", "HMS Redoubt", "HMS Relentless",
    "HMS Rocket", "HMS Roebuck"};
// Two ascending runs follow each other: from U-69 to U-1210, then from U-292 to U-1308. The second
// fills gaps of the first, such as U-292 to U-300 between U-291 and U-301. A binary search by
// number would therefore fail. Sorting as text does not help either, as "U-1051" comes before
// "U-69" there. Numbers can also be left out altogether, as U-73 is, so an index cannot be worked
// out from a number.
inline constexpr std::string_view TypeVIIC[] = {
    "U-69", "U-70", "U-71", "U-72", "U-77", "U-78", "U-79", "U-80", "U-81", "U-82", "U-88", "U-89", "U-90",
    "U-91", "U-92", "U-93", "U-94", "U-95", "U-96", "U-97", "U-98", "U-132", "U-133", "U-134", "U-135",
    "U-136", "U-201", "U-202", "U-203", "U-204", "U-205", "U-206", "U-207", "U-208", "U-209", "U-210",
    "U-211", "U-212", "U-221", "U-222", "U-223", "U-224", "U-225", "U-226", "U-227", "U-228", "U-229",
    "U-230", "U-231", "U-232", "U-235", "U-236", "U-237", "U-238", "U-239", "U-240", "U-241", "U-242",
    "U-243", "U-244", "U-245", "U-246", "U-247", "U-248", "U-249", "U-250", "U-251", "U-252", "U-253",
    "U-254", "U-255", "U-256", "U-257", "U-258", "U-259", "U-260", "U-261", "U-262", "U-263", "U-264",
    "U-265", "U-266", "U-267", "U-268", "U-269", "U-270", "U-271", "U-272", "U-273", "U-274", "U-275",
    "U-276", "U-277", "U-278", "U-279", "U-280", "U-281", "U-282", "U-283", "U-284", "U-285", "U-286",
    "U-287", "U-288", "U-289", "U-290", "U-291", "U-301", "U-302", "U-303", "U-304", "U-305", "U-306",
    "U-307", "U-308", "U-309", "U-310", "U-311", "U-312", "U-313", "U-314", "U-315", "U-316", "U-331",
    "U-332", "U-333", "U-334", "U-335", "U-336", "U-337", "U-338", "U-339", "U-340", "U-341", "U-342",
    "U-343", "U-344", "U-345", "U-346", "U-347", "U-348", "U-349", "U-350", "U-351", "U-352", "U-353",
    "U-354", "U-355", "U-356", "U-357", "U-358", "U-359", "U-360", "U-361", "U-362", "U-363", "U-364",
    "U-365", "U-366", "U-367", "U-368", "U-369", "U-370", "U-371", "U-372", "U-373", "U-374", "U-375",
    "U-376", "U-377", "U-378", "U-379", "U-380", "U-381", "U-382", "U-383", "U-384", "U-385", "U-386",
    "U-387", "U-388", "U-389", "U-390", "U-391", "U-392", "U-393", "U-394", "U-396", "U-397", "U-398",
    "U-399", "U-400", "U-401", "U-402", "U-403", "U-404", "U-405", "U-406", "U-407", "U-408", "U-409",
    "U-410", "U-411", "U-412", "U-413", "U-414", "U-415", "U-416", "U-417", "U-418", "U-419", "U-420",
    "U-421", "U-422", "U-423", "U-424", "U-425", "U-426", "U-427", "U-428", "U-429", "U-430", "U-431",
    "U-432", "U-433", "U-434", "U-435", "U-436", "U-437", "U-438", "U-439", "U-440", "U-441", "U-442",
    "U-443", "U-444", "U-445", "U-446", "U-447", "U-448", "U-449", "U-450", "U-451", "U-452", "U-453",
    "U-454", "U-455", "U-456", "U-457", "U-458", "U-465", "U-466", "U-467", "U-468", "U-469", "U-470",
    "U-471", "U-472", "U-473", "U-475", "U-476", "U-477", "U-478", "U-479", "U-480", "U-481", "U-482",
    "U-483", "U-484", "U-485", "U-486", "U-551", "U-552", "U-553", "U-554", "U-555", "U-556", "U-557",
    "U-558", "U-559", "U-560", "U-561", "U-562", "U-563", "U-564", "U-565", "U-566", "U-567", "U-568",
    "U-569", "U-570", "U-571", "U-572", "U-573", "U-574", "U-575", "U-576", "U-577", "U-578", "U-579",
    "U-580", "U-581", "U-582", "U-583", "U-584", "U-585", "U-586", "U-587", "U-588", "U-589", "U-590",
    "U-591", "U-592", "U-593", "U-594", "U-595", "U-596", "U-597", "U-598", "U-599", "U-600", "U-601",
    "U-602", "U-603", "U-604", "U-605", "U-606", "U-607", "U-608", "U-609", "U-610", "U-611", "U-612",
    "U-613", "U-614", "U-615", "U-616", "U-617", "U-618", "U-619", "U-620", "U-621", "U-622", "U-623",
    "U-624", "U-625", "U-626", "U-627", "U-628", "U-629", "U-630", "U-631", "U-632", "U-633", "U-634",
    "U-635", "U-636", "U-637", "U-638", "U-639", "U-640", "U-641", "U-642", "U-643", "U-644", "U-645",
    "U-646", "U-647", "U-648", "U-649", "U-650", "U-651", "U-652", "U-653", "U-654", "U-655", "U-656",
    "U-657", "U-658", "U-659", "U-660", "U-661", "U-662", "U-663", "U-664", "U-665", "U-666", "U-667",
    "U-668", "U-669", "U-670", "U-671", "U-672", "U-673", "U-674", "U-675", "U-676", "U-677", "U-678",
    "U-679", "U-680", "U-681", "U-682", "U-683", "U-701", "U-702", "U-703", "U-704", "U-705", "U-706",
    "U-707", "U-708", "U-709", "U-710", "U-711", "U-712", "U-713", "U-714", "U-715", "U-716", "U-717",
    "U-718", "U-719", "U-720", "U-721", "U-722", "U-731", "U-732", "U-733", "U-734", "U-735", "U-736",
    "U-737", "U-738", "U-739", "U-740", "U-741", "U-742", "U-743", "U-744", "U-745", "U-746", "U-747",
    "U-748", "U-749", "U-750", "U-751", "U-752", "U-753", "U-754", "U-755", "U-756", "U-757", "U-758",
    "U-759", "U-760", "U-761", "U-762", "U-763", "U-764", "U-765", "U-766", "U-767", "U-768", "U-771",
    "U-772", "U-773", "U-774", "U-775", "U-776", "U-777", "U-778", "U-779", "U-821", "U-822", "U-825",
    "U-826", "U-901", "U-903", "U-904", "U-905", "U-907", "U-921", "U-922", "U-923", "U-924", "U-925",
    "U-926", "U-927", "U-928", "U-951", "U-952", "U-953", "U-954", "U-955", "U-956", "U-957", "U-958",
    "U-959", "U-960", "U-961", "U-962", "U-963", "U-964", "U-965", "U-966", "U-967", "U-968", "U-969",
    "U-970", "U-971", "U-972", "U-973", "U-974", "U-975", "U-976", "U-977", "U-978", "U-979", "U-980",
    "U-981", "U-982", "U-983", "U-984", "U-985", "U-986", "U-987", "U-988", "U-989", "U-990", "U-991",
    "U-992", "U-993", "U-994", "U-1051", "U-1052", "U-1053", "U-1054", "U-1055", "U-1056", "U-1057",
    "U-1058", "U-1101", "U-1102", "U-1131", "U-1132", "U-1161", "U-1162", "U-1191", "U-1192", "U-1193",
    "U-1194", "U-1195", "U-1196", "U-1197", "U-1198", "U-1199", "U-1200", "U-1201", "U-1202", "U-1203",
    "U-1204", "U-1205", "U-1206", "U-1207", "U-1208", "U-1209", "U-1210", "U-292", "U-293", "U-294", "U-295",
    "U-296", "U-297", "U-298", "U-299", "U-300", "U-317", "U-318", "U-319", "U-320", "U-321", "U-322",
    "U-323", "U-324", "U-325", "U-326", "U-327", "U-328", "U-691", "U-827", "U-828", "U-929", "U-930",
    "U-995", "U-997", "U-998", "U-999", "U-1000", "U-1001", "U-1002", "U-1003", "U-1004", "U-1005", "U-1006",
    "U-1007", "U-1008", "U-1009", "U-1010", "U-1013", "U-1014", "U-1015", "U-1016", "U-1017", "U-1018",
    "U-1019", "U-1020", "U-1021", "U-1022", "U-1023", "U-1024", "U-1025", "U-1063", "U-1064", "U-1065",
    "U-1103", "U-1104", "U-1105", "U-1106", "U-1107", "U-1108", "U-1109", "U-1110", "U-1163", "U-1164",
    "U-1165", "U-1166", "U-1167", "U-1168", "U-1169", "U-1170", "U-1171", "U-1172", "U-1271", "U-1272",
    "U-1273", "U-1274", "U-1275", "U-1276", "U-1277", "U-1278", "U-1279", "U-1301", "U-1302", "U-1303",
    "U-1304", "U-1305", "U-1306", "U-1307", "U-1308"};
// Four ascending runs stand one after the other, beginning at U-37, U-66, U-167 and U-177. U-66
// thus comes after U-124. No number here is repeated under TypeVIIC or under one of the other
// lists of U- names, so for these boats, unlike many ships, the name does lead to a single list.
inline constexpr std::string_view TypeIX[] = {
    "U-37", "U-38", "U-39", "U-40", "U-41", "U-42", "U-43", "U-44", "U-64", "U-65", "U-103", "U-104",
    "U-105", "U-106", "U-107", "U-108", "U-109", "U-110", "U-111", "U-122", "U-123", "U-124", "U-66", "U-67",
    "U-68", "U-125", "U-126", "U-127", "U-128", "U-129", "U-130", "U-131", "U-153", "U-154", "U-155",
    "U-156", "U-157", "U-158", "U-159", "U-160", "U-161", "U-162", "U-163", "U-164", "U-165", "U-166",
    "U-171", "U-172", "U-173", "U-174", "U-175", "U-176", "U-501", "U-502", "U-503", "U-504", "U-505",
    "U-506", "U-507", "U-508", "U-509", "U-510", "U-511", "U-512", "U-513", "U-514", "U-515", "U-516",
    "U-517", "U-518", "U-519", "U-520", "U-521", "U-522", "U-523", "U-524", "U-167", "U-168", "U-169",
    "U-170", "U-183", "U-184", "U-185", "U-186", "U-187", "U-188", "U-189", "U-190", "U-191", "U-192",
    "U-193", "U-194", "U-525", "U-526", "U-527", "U-528", "U-529", "U-530", "U-531", "U-532", "U-533",
    "U-534", "U-535", "U-536", "U-537", "U-538", "U-539", "U-540", "U-541", "U-542", "U-543", "U-544",
    "U-545", "U-546", "U-547", "U-548", "U-549", "U-550", "U-801", "U-802", "U-803", "U-804", "U-805",
    "U-806", "U-841", "U-842", "U-843", "U-844", "U-845", "U-846", "U-853", "U-854", "U-855", "U-856",
    "U-857", "U-858", "U-865", "U-866", "U-867", "U-868", "U-869", "U-870", "U-877", "U-878", "U-879",
    "U-880", "U-881", "U-889", "U-1221", "U-1222", "U-1223", "U-1224", "U-1225", "U-1226", "U-1227",
    "U-1228", "U-1229", "U-1230", "U-1231", "U-1232", "U-1233", "U-1234", "U-1235", "U-177", "U-178",
    "U-179", "U-180", "U-181", "U-182", "U-195", "U-196", "U-197", "U-198", "U-199", "U-200", "U-847",
    "U-848", "U-849", "U-850", "U-851", "U-852", "U-859", "U-860", "U-861", "U-862", "U-863", "U-864",
    "U-871", "U-872", "U-873", "U-874", "U-875", "U-876"};
// Each entry is a number and a name in one string, so a search for "Z5" alone has to compare the
// beginning and mind the space after it: "Z1" is also the beginning of "Z10 Hans Lody".
inline constexpr std::string_view Z5[] = {
    "Z5 Paul Jacobi", "Z6 Theodor Riedel", "Z7 Hermann Schoemann", "Z8 Bruno Heinemann",
    "Z9 Wolfgang Zenker", "Z10 Hans Lody", "Z11 Bernd von Arnim", "Z12 Erich Giese", "Z13 Erich Koellner",
    "Z14 Friedrich Ihn", "Z15 Erich Steinbrinck", "Z16 Friedrich Eckoldt"};
inline constexpr std::string_view Z17[] = {
    "Z17 Diether von Roeder", "Z18 Hans Lüdemann", "Z19 Hermann Künne", "Z20 Karl Galster",
    "Z21 Wilhelm Heidkamp", "Z22 Anton Schmitt"};
// From here on the Z names are bare numbers, without the second name that the entries of Z1, Z5
// and Z17 have. Code that splits an entry at its first space finds none.
inline constexpr std::string_view Z23[] = {"Z23", "Z24", "Z25", "Z26", "Z27", "Z28", "Z29", "Z30"};
// The jump from Z34 to Z37 is filled by the next list, which has Z35 and Z36.
inline constexpr std::string_view Z31[] = {"Z31", "Z32", "Z33", "Z34", "Z37", "Z38", "Z39"};
inline constexpr std::string_view Z35[] = {"Z35", "Z36", "Z43", "Z44", "Z45"};
inline constexpr std::string_view Erebus[] = {"HMS Erebus", "HMS Terror"};
inline constexpr std::string_view Nelson[] = {"HMS Nelson", "HMS Rodney"};
// A list of one is still an array, so it can be looped over and measured like the long ones. The
// identifier is the class and the entry the ship, which here have different names.
inline constexpr std::string_view Wyoming[] = {"USS Arkansas"};
inline constexpr std::string_view Nevada[] = {"USS Nevada", "USS Oklahoma"};
inline constexpr std::string_view NewYork[] = {"USS New York", "USS Texas"};
inline constexpr std::string_view Northampton[] = {
    "USS Houston", "USS Northampton", "USS Chester", "USS Chicago", "USS Louisville"};
inline constexpr std::string_view Baltimore[] = {
    "USS Baltimore", "USS Boston", "USS Canberra", "USS Pittsburgh", "USS Quincy", "USS Saint Paul",
    "USS Chicago"};
inline constexpr std::string_view Atlanta[] = {
    "USS Atlanta", "USS Juneau", "USS San Juan", "USS San Diego", "USS Okland", "USS Pedernal", "USS Reno",
    "USS Tucson"};
// USS Barton, USS Laffey and USS Meredith stand here and again under AllenMSumner, and USS Monssen
// again under Fletcher.
inline constexpr std::string_view Benson[] = {
    "USS Gwin", "USS Meredith", "USS Monssen", "USS Grayson", "USS Laffey", "USS Woodworth", "USS Bailey",
    "USS Bancroft", "USS Buchanan", "USS Barton", "USS Farenholt", "USS Aaron Ward", "USS Caldwell",
    "USS Duncan", "USS Coghlan", "USS Frazier", "USS McCalla", "USS Lansdowne", "USS Lardner",
    "USS Gansevoort", "USS Meade", "USS Gillespie", "USS Kalk", "USS Edwards", "USS Endicott", "USS Welles",
    "USS Hobby", "USS Nicholson", "USS Wilkes", "USS Swanson", "USS Thorn", "USS Stevenson", "USS Stockton",
    "USS Eberle", "USS Emmons", "USS Gherardi", "USS Hambleton", "USS Harding", "USS Rodman", "USS Macomb",
    "USS Butler", "USS Ellyson", "USS Jeffers", "USS Hobson", "USS Forrest", "USS Charles F. Hughes",
    "USS Shubrick", "USS Madison", "USS Herndon", "USS Benson", "USS Hilary P. Jones", "USS Odronaux",
    "USS Satterlee", "USS Mayo", "USS Boyle", "USS Champlin"};
// German names such as these are stored without a prefix, while British and American ones include
// theirs. Text that puts a prefix of its own in front would double it for the latter.
inline constexpr std::string_view Bismarck[] = {"Bismarck", "Tirpitz"};
// Kalinin is found under Izyaslav too, so it is no key to this class.
inline constexpr std::string_view Kirov[] = {
    "Kirov", "Voroshilov", "Maxim Gorky", "Molotov", "Kaganovich", "Kalinin"};
inline constexpr std::string_view Gnevny[] = {
    "Gnevny", "Gordy", "Gromky", "Grozny", "Gremyashchy", "Grozyashchy", "Smetlivy", "Sokrushitelny",
    "Steregushchy", "Stremitelny", "Bodry", "Bystry", "Boyky", "Besposhchadny", "Bezuprechny", "Bditelny"};
// Ascending but with gaps: indices 0 to 15 are Shch-201 to Shch-216, and index 16 is already
// Shch-301. As all the numbers have three digits, the order as text is the same as the order by
// number, which does not hold for the U- and S- lists.
inline constexpr std::string_view Shchuka[] = {
    "Shch-201", "Shch-202", "Shch-203", "Shch-204", "Shch-205", "Shch-206", "Shch-207", "Shch-208",
    "Shch-209", "Shch-210", "Shch-211", "Shch-212", "Shch-213", "Shch-214", "Shch-215", "Shch-216",
    "Shch-301", "Shch-302", "Shch-303", "Shch-304", "Shch-305", "Shch-306", "Shch-307", "Shch-308",
    "Shch-309", "Shch-310", "Shch-311", "Shch-315", "Shch-317", "Shch-318", "Shch-319", "Shch-320",
    "Shch-322", "Shch-323", "Shch-324", "Shch-401", "Shch-402", "Shch-403", "Shch-404", "Shch-405",
    "Shch-406", "Shch-407", "Shch-408", "Shch-411", "Shch-421", "Shch-422", "Shch-424"};
inline constexpr std::string_view Scharnhorst[] = {"Scharnhorst", "Gneisenau"};
// The entries keep their umlauts, while identifiers are written in plain letters, as Konigsberg
// shows below. An identifier therefore cannot be turned back into the name for display.
inline constexpr std::string_view AdmiralHipper[] = {"Admiral Hipper", "Blücher", "Prinz Eugen"};
inline constexpr std::string_view Deutschland[] = {"Deutschland", "Admiral Scheer", "Admiral Graf Spee"};
inline constexpr std::string_view Emden[] = {"Emden"};
inline constexpr std::string_view Konigsberg[] = {"Königsberg", "Karlsruhe", "Köln"};
inline constexpr std::string_view Leipzig[] = {"Leipzig", "Nürnberg"};
inline constexpr std::string_view AClass[] = {
    "HMS Acasta", "HMS Achates", "HMS Acheron", "HMS Active", "HMS Antelope", "HMS Anthony", "HMS Ardent",
    "HMS Arrow"};
// The Canadian ships of a class stand apart, with HMCS in front and the country added to the
// identifier. No name of AClass is repeated here, prefix or not.
inline constexpr std::string_view AClassCanada[] = {"HMCS Saguenay", "HMCS Skeena"};
inline constexpr std::string_view BClass[] = {
    "HMS Keith", "HMS Basilisk", "HMS Beagle", "HMS Blanche", "HMS Boadicea", "HMS Boreas", "HMS Brazen",
    "HMS Brilliant", "HMS Bulldog"};
// HMS Cygnet is a name under BlackSwan as well. The light cruisers called by the same letter have
// a list of their own, CClassLightCruisers, which shares no name with this one.
inline constexpr std::string_view CClass[] = {
    "HMS Kempenfelt", "HMS Comet", "HMS Crescent", "HMS Crusader", "HMS Cygnet"};
inline constexpr std::string_view DClass[] = {
    "HMS Duncan", "HMS Dainty", "HMS Daring", "HMS Decoy", "HMS Defender", "HMS Delight", "HMS Diamond",
    "HMS Diana", "HMS Duchess"};
inline constexpr std::string_view FClass[] = {
    "HMS Faulknor", "HMS Fame", "HMS Fearless", "HMS Firedrake", "HMS Foresight", "HMS Forester",
    "HMS Fortune", "HMS Foxhound", "HMS Fury"};
inline constexpr std::string_view Richelieu[] = {"Richelieu", "Jean Bart"};
inline constexpr std::string_view QueenElizabeth[] = {
    "HMS Queen Elizabeth", "HMS Warspite", "HMS Valiant", "HMS Barham", "HMS Malaya"};
inline constexpr std::string_view Bretagne[] = {"Bretagne", "Lorraine", "Provence"};
// No entry is called after the class. A search for "HMS Leander" in these lists finds nothing,
// although the class exists, and the same goes for Gangut, Casablanca and Scott.
inline constexpr std::string_view Leander[] = {"HMS Ajax", "HMS Neptune", "HMS Orion"};
inline constexpr std::string_view Zara[] = {"Zara", "Fiume", "Gorizia", "Pola"};
inline constexpr std::string_view Trento[] = {"Trento", "Trieste"};
// The apostrophe is part of the name, so a name copied into a quoted text, such as a script or a
// query, needs escaping there.
inline constexpr std::string_view LeFantasque[] = {
    "Le Fantasque", "L'Audacieux", "Le Malin", "Le Terrible", "Le Triomphant", "L'Indomptable"};
// "Maillé Brézé" shows how far characters and bytes can part: 12 characters, three of them é, make
// a size of 15.
inline constexpr std::string_view Vauquelin[] = {
    "Vauquelin", "Kersaint", "Cassard", "Tartu", "Maillé Brézé", "Le Chevalier Paul"};
inline constexpr std::string_view Illustrious[] = {
    "HMS Illustrious", "HMS Victorious", "HMS Formidable", "HMS Indomitable"};
// The ship of the class's own name has index 20 of 0 to 22. The list starts over in the alphabet
// at HMS Arbiter, and again at HMS Ameer.
inline constexpr std::string_view Ruler[] = {
    "HMS Patroller", "HMS Puncher", "HMS Reaper", "HMS Slinger", "HMS Smiter", "HMS Speaker", "HMS Trouncer",
    "HMS Trumpeter", "HMS Arbiter", "HMS Ameer", "HMS Atheling", "HMS Begum", "HMS Emperor", "HMS Empress",
    "HMS Khedive", "HMS Nabob", "HMS Premier", "HMS Queen", "HMS Rajah", "HMS Ranee", "HMS Ruler",
    "HMS Shah", "HMS Thane"};
inline constexpr std::string_view Littorio[] = {"Littorio", "Vittorio Veneto", "Roma"};
inline constexpr std::string_view ConteDiCavour[] = {"Conte di Cavour", "Giulio Cesare"};
inline constexpr std::string_view AndreaDoria[] = {"Andrea Doria", "Caio Duilio"};
// De Haven, Barton, Laffey and Meredith are shared with other American classes. The full stops
// after initials belong to the names, so a name cannot be cut at the first full stop without
// losing its end.
inline constexpr std::string_view AllenMSumner[] = {
    "USS Allen M. Sumner", "USS Moale", "USS Ingraham", "USS Cooper", "USS English", "USS Charles S. Sperry",
    "USS Ault", "USS Waldron", "USS Haynsworth", "USS John W. Weeks", "USS Hank", "USS Wallace L. Lind",
    "USS Borie", "USS Compton", "USS Gainard", "USS Soley", "USS Harlan R. Dickson", "USS Barton",
    "USS Walke", "USS Laffey", "USS O'Brien", "USS Meredith", "USS De Haven", "USS Mansfield",
    "USS Lyman K. Swenson", "USS Collett", "USS Maddox", "USS Hyman", "USS Mannert L. Abele", "USS Purdy",
    "USS Drexler", "USS Blue", "USS Brush", "USS Taussig", "USS Samuel N. Moore", "USS Harry E. Hubbard",
    "USS Alfred A. Cunningham", "USS John R. Pierce", "USS Frank E. Evans", "USS Putnam", "USS Lowry",
    "USS Hugh W. Hadley", "USS Willard Keith", "USS Zellars", "USS Massey", "USS Douglas H. Fox",
    "USS Stormes"};
// Sixteen names in alphabetical order. HMS Gurkha is also the third entry of LClass.
inline constexpr std::string_view Tribal[] = {
    "HMS Afridi", "HMS Ashanti", "HMS Bedouin", "HMS Cossack", "HMS Eskimo", "HMS Gurkha", "HMS Maori",
    "HMS Mashona", "HMS Matabele", "HMS Mohawk", "HMS Nubian", "HMS Punjabi", "HMS Sikh", "HMS Somali",
    "HMS Tartar", "HMS Zulu"};
// A list for one navy need not repeat the names of the other: none of these has a counterpart
// under Tribal. It is not a translation of that list, so an index into one means nothing in the
// other.
inline constexpr std::string_view TribalCanada[] = {
    "HMCS Iroquois", "HMCS Athabaskan", "HMCS Huron", "HMCS Haida", "HMCS Micmac", "HMCS Nootka",
    "HMCS Cayuga"};
// Alphabetical, which puts the ship that the class is called after at index 2.
inline constexpr std::string_view Flutto[] = {
    "Cernia", "Dentice", "Flutto", "Gorgo", "Grongo", "Marea", "Murena", "Nautilo", "Sparide", "Spigola",
    "Tritone", "Vortice"};
// "Comandante Alfredo Cappellini" here and "Alfredo Cappellini" under PontoneArmato are different
// entries, though the first contains the second. Names have to be compared whole, not searched for
// as a part.
inline constexpr std::string_view Marcello[] = {
    "Marcello", "Dandolo", "Mocenigo", "Nani", "Veniero", "Provana", "Barbarigo", "Emo",
    "Comandante Alfredo Cappellini", "Morosini", "Comandante Faà di Bruno"};
inline constexpr std::string_view Danae[] = {
    "HMS Danae", "HMS Dauntless", "HMS Delhi", "HMS Dunedin", "HMS Durban", "HMS Despatch", "HMS Diomede"};
inline constexpr std::string_view Fiji[] = {
    "HMS Fiji", "HMS Kenya", "HMS Mauritius", "HMS Nigeria", "HMS Trinidad", "HMS Gambia", "HMS Jamaica",
    "HMS Bermuda", "HMS Ceylon", "HMS Uganda", "HMS Newfoundland"};
inline constexpr std::string_view Dido[] = {
    "HMS Dido", "HMS Euryalus", "HMS Naiad", "HMS Phoebe", "HMS Cleopatra"};
// An initial V does not mean that a ship belongs here. The four lists from WClass to
// WClassLongRange hold many V names too, such as HMS Venetia and HMS Vanessa, and none of them is
// repeated in this one.
inline constexpr std::string_view VClass[] = {
    "HMS Venus", "HMS Verulam", "HMS Vigilant", "HMS Virago", "HMS Volage"};
// HMS Grenville leads both this list and GClass, so even the first entry does not identify a
// class.
inline constexpr std::string_view UClass[] = {
    "HMS Grenville", "HMS Ulster", "HMS Ulysses", "HMS Undaunted", "HMS Undine", "HMS Urania", "HMS Urchin",
    "HMS Ursa"};
inline constexpr std::string_view QClassLate[] = {"HMS Quilliam", "HMS Quail", "HMS Quality", "HMS Quentin"};
// TClassDestroyers further down has the same letter and the same prefix but none of the same
// names. The two must not be joined: they are separate classes that happen to share a letter.
inline constexpr std::string_view TClass[] = {
    "HMS Taku", "HMS Talisman", "HMS Tarpon", "HMS Tetrarch", "HMS Thistle", "HMS Thunderbolt", "HMS Tigris",
    "HMS Torbay", "HMS Triad", "HMS Tribune", "HMS Trident", "HMS Triton", "HMS Triumph", "HMS Truant",
    "HMS Tuna", "HMS Tempest", "HMS Thorn", "HMS Thrasher", "HMS Traveller", "HMS Trooper", "HMS Trusty",
    "HMS Turbulent", "HMS Tabard", "HMS Taciturn", "HMS Tactician", "HMS Talent", "HMS Tally-Ho",
    "HMS Tantalus", "HMS Tantivy", "HMS Tapir", "HMS Tarn", "HMS Taurus", "HMS Telemachus", "HMS Templar",
    "HMS Teredo", "HMS Terrapin", "HMS Thermopylae", "HMS Thorough", "HMS Thule", "HMS Tiptoe",
    "HMS Tireless", "HMS Token", "HMS Totem", "HMS Tradewind", "HMS Trenchant", "HMS Trespasser",
    "HMS Truculent", "HMS Trump", "HMS Truncheon", "HMS Tudor", "HMS Turpin"};
inline constexpr std::string_view Battle[] = {
    "HMS Armada", "HMS Barfleur", "HMS Cadiz", "HMS Camperdown", "HMS Finisterre", "HMS Gabbard",
    "HMS Gravelines", "HMS Hogue", "HMS Lagos", "HMS Saintes", "HMS Sluys", "HMS Solebay", "HMS St. James",
    "HMS St. Kitts", "HMS Trafalgar", "HMS Vigo"};
// Polish letters also take two bytes each in UTF-8: "ORP Ryś" has 7 characters and a size of 8. A
// font that shows these names needs glyphs beyond the Western European accents.
inline constexpr std::string_view Wilk[] = {"ORP Wilk", "ORP Ryś", "ORP Żbik"};
inline constexpr std::string_view RegeleFerdinand[] = {"NMS Regele Ferdinand", "NMS Regina Maria"};
inline constexpr std::string_view Hood[] = {"HMS Hood"};
inline constexpr std::string_view Minotaur[] = {"HMS Minotaur", "HMS Swiftsure", "HMS Superb"};
inline constexpr std::string_view Arethusa[] = {"HMS Arethusa", "HMS Galatea", "HMS Penelope", "HMS Aurora"};
inline constexpr std::string_view Courageous[] = {"HMS Courageous", "HMS Glorious", "HMS Furious"};
inline constexpr std::string_view Implacable[] = {"HMS Implacable", "HMS Indefatigable"};
// An apostrophe cannot be part of an identifier, so L'Adroit becomes LAdroit, as Jeanne d'Arc
// becomes JeanneDArc. LAdroitVichyFrance has eight ships of this class in an order of its own.
inline constexpr std::string_view LAdroit[] = {
    "L'Adroit", "L'Alcyon", "Basque", "Bordelais", "Boulonnais", "Brestois", "Forbin", "Foudroyant",
    "Fougueux", "Frondeur", "La Palme", "La Railleuse", "Le Fortuné", "Le Mars"};
// HMS Hunter is a name under HClass too. The order here is alphabetical, and the class's namesake
// comes first only because of that.
inline constexpr std::string_view Attacker[] = {
    "HMS Attacker", "HMS Battler", "HMS Chaser", "HMS Fencer", "HMS Hunter", "HMS Pursuer", "HMS Ravager",
    "HMS Searcher", "HMS Stalker", "HMS Striker", "HMS Tracker"};
inline constexpr std::string_view Dunkerque[] = {"Dunkerque", "Strasbourg"};
// LaGalissonniereVichyFrance is a separate array for another navy. Nothing ties the two together,
// so a name added or changed here stays as it was there.
inline constexpr std::string_view LaGalissonniere[] = {
    "La Galissonnière", "Montcalm", "Georges Leygues", "Jean de Vienne", "Marseillaise", "Gloire"};
// Compare SuffrenVichyFrance, which has the last three of these four in the same order. An index
// therefore shifts by one between the two: Colbert is 1 here and 0 there.
inline constexpr std::string_view Suffren[] = {"Suffren", "Colbert", "Foch", "Dupleix"};
inline constexpr std::string_view Requin[] = {
    "Requin", "Souffleur", "Phoque", "Narval", "Morse", "Marsouin", "Espadon", "Dauphin", "Caïman"};
inline constexpr std::string_view Marconi[] = {
    "Guglielmo Marconi", "Leonardo da Vinci", "Michele Bianchi", "Luigi Torelli", "Alessandro Malaspina",
    "Maggiore Francesco Baracca"};
inline constexpr std::string_view AmmiraglioCagni[] = {
    "Ammiraglio Cagni", "Ammiraglio Caracciolo", "Ammiraglio Millo", "Ammiraglio Saint-Bon"};
inline constexpr std::string_view Brin[] = {"Brin", "Galvani", "Guglielmotti", "Archimede", "Torricelli"};
// Some identifiers take only the last word of a long name, as Liuzzi does here and Sauro, Sella
// and Cadorna do below. The entry holds the name in full.
inline constexpr std::string_view Liuzzi[] = {
    "Console Generale Liuzzi", "Alpino Attilio Bagnolini", "Reginaldo Giuliani",
    "Capitano Raffaele Tarantini"};
inline constexpr std::string_view Gangut[] = {"Oktyabrskaya Revolyutsiya", "Marat", "Parizhskaya Kommuna"};
inline constexpr std::string_view AdmiralNakhimov[] = {"Chervona Ukraina", "Krasny Kavkaz"};
inline constexpr std::string_view Revenge[] = {
    "HMS Revenge", "HMS Ramillies", "HMS Resolution", "HMS Royal Oak", "HMS Royal Sovereign"};
// Thirteen names in alphabetical order; a new one has to be fitted in at its place if that is to
// stay so.
inline constexpr std::string_view Acciaio[] = {
    "Acciaio", "Alabastro", "Argento", "Asteria", "Avorio", "Bronzo", "Cobalto", "Giada", "Granito",
    "Nichelio", "Platino", "Porfido", "Volframio"};
inline constexpr std::string_view SanGiorgio[] = {"San Giorgio"};
// Sorted by the alphabet, so the namesake stands at index 6, after Ostro.
inline constexpr std::string_view Turbine[] = {
    "Aquilone", "Borea", "Espero", "Euro", "Nembo", "Ostro", "Turbine", "Zeffiro"};
inline constexpr std::string_view Folgore[] = {"Folgore", "Fulmine", "Lampo", "Baleno"};
inline constexpr std::string_view CapitaniRomani[] = {"Attilio Regolo", "Scipione Africano", "Pompeo Magno"};
inline constexpr std::string_view Mirabello[] = {"Carlo Mirabello", "Augusto Riboty"};
inline constexpr std::string_view Sauro[] = {
    "Nazario Sauro", "Cesare Battisti", "Daniele Manin", "Francesco Nullo"};
inline constexpr std::string_view Sella[] = {"Quintino Sella", "Francesco Crispi"};
inline constexpr std::string_view Giussano[] = {
    "Alberto di Giussano", "Alberico da Barbiano", "Bartolomeo Colleoni", "Giovanni delle Bande Nere"};
inline constexpr std::string_view DucaDegliAbruzzi[] = {
    "Luigi di Savoia Duca degli Abruzzi", "Giuseppe Garibaldi"};
inline constexpr std::string_view DucaDAosta[] = {"Emanuele Filiberto Duca d'Aosta", "Eugenio di Savoia"};
inline constexpr std::string_view Montecuccoli[] = {"Raimondo Montecuccoli", "Muzio Attendolo"};
inline constexpr std::string_view Cadorna[] = {"Luigi Cadorna", "Armando Diaz"};
inline constexpr std::string_view Hawkins[] = {"HMS Hawkins", "HMS Frobisher", "HMS Effingham"};
inline constexpr std::string_view GeorgiosAverof[] = {"Georgios Averof"};
inline constexpr std::string_view Sangamon[] = {"USS Sangamon", "USS Suwannee", "USS Chenango", "USS Santee"};
inline constexpr std::string_view Bogue[] = {
    "USS Bogue", "USS Card", "USS Core", "USS Block Island", "USS Croatan"};
inline constexpr std::string_view Casablanca[] = {
    "USS Mission Bay", "USS Guadalcanal", "USS Tripoli", "USS Wake Island", "USS Solomons"};
inline constexpr std::string_view Ranger[] = {"USS Ranger"};
// This list and the next two, Gloucester and Edinburgh, hold different ships with no name in
// common. Whoever wants them all must read all three.
inline constexpr std::string_view Southampton[] = {
    "HMS Southampton", "HMS Newcastle", "HMS Sheffield", "HMS Glasgow", "HMS Birmingham"};
inline constexpr std::string_view Gloucester[] = {"HMS Gloucester", "HMS Liverpool", "HMS Manchester"};
inline constexpr std::string_view Edinburgh[] = {"HMS Edinburgh", "HMS Belfast"};
inline constexpr std::string_view KClass[] = {
    "K 1", "K 2", "K 3", "K 21", "K 22", "K 23", "K51", "K52", "K 53", "K 54", "K 55", "K 56"};
inline constexpr std::string_view Katsonis[] = {"Papanikolis", "Katsonis"};
inline constexpr std::string_view Evarts[] = {
    "USS Evarts", "USS Wyffels", "USS Griswold", "USS Steele", "USS Carlson", "USS Bebas", "USS Crouter",
    "USS Brennan", "USS Doherty", "USS Austin", "USS Edgar G. Chase", "USS Edward C. Daly", "USS Gilmore",
    "USS Burden R. Hastings", "USS LeHardy", "USS Harold C. Thomas", "USS Wileman", "USS Charles R. Greer",
    "USS Whitman", "USS Wintle", "USS Dempsey", "USS Duffy", "USS Emery", "USS Stadtfeld", "USS Martin",
    "USS Sederstrom", "USS Fleming", "USS Tisdale", "USS Eisele", "USS Fair", "USS Manlove", "USS Greiner",
    "USS Wyman", "USS Lovering", "USS Sanders", "USS Brackett", "USS Reynolds", "USS Mitchell",
    "USS Donaldson", "USS Andres", "USS Decker", "USS Dobler", "USS Doneff", "USS Engstrom", "USS Seid",
    "USS Smartt", "USS Walter S. Brown", "USS William C. Miller", "USS Cabana", "USS Dionne", "USS Canfield",
    "USS Deede", "USS Elden", "USS Cloues", "USS Lake", "USS Lyman", "USS Crowley", "USS Rall",
    "USS Halloran", "USS Connolly", "USS Finnegan", "USS Creamer", "USS O'Toole", "USS John J. Powers",
    "USS Mason", "USS John M. Bermingham"};
inline constexpr std::string_view ArkRoyal[] = {"HMS Ark Royal"};
// HMS Garland here and ORP Garland under GClassPoland share a name, but the prefix makes them
// different strings. A comparison that leaves out the prefix would find both.
inline constexpr std::string_view GClass[] = {
    "HMS Grenville", "HMS Gallant", "HMS Garland", "HMS Gipsy", "HMS Glowworm", "HMS Grafton", "HMS Grenade",
    "HMS Greyhound", "HMS Griffin"};
// Two alphabetical runs, nine names from HMS Hardy and six from HMS Harvester. HMS Harvester thus
// comes after HMS Hyperion.
inline constexpr std::string_view HClass[] = {
    "HMS Hardy", "HMS Hasty", "HMS Havock", "HMS Hereward", "HMS Hero", "HMS Hostile", "HMS Hotspur",
    "HMS Hunter", "HMS Hyperion", "HMS Harvester", "HMS Havant", "HMS Havelock", "HMS Hesperus",
    "HMS Highlander", "HMS Hurricane"};
inline constexpr std::string_view IClass[] = {
    "HMS Inglefield", "HMS Icarus", "HMS Ilex", "HMS Imogen", "HMS Imperial", "HMS Impulsive",
    "HMS Intrepid", "HMS Isis", "HMS Ivanhoe", "HMS Inconstant", "HMS Ithuriel"};
// HMS Gurkha is the odd one among names that begin with L. The initial of a name is no test of its
// class.
inline constexpr std::string_view LClass[] = {
    "HMS Laforey", "HMS Lance", "HMS Gurkha", "HMS Lively", "HMS Legion", "HMS Lightning", "HMS Lookout",
    "HMS Loyal"};
inline constexpr std::string_view MClass[] = {
    "HMS Milne", "HMS Mahratta", "HMS Marne", "HMS Martin", "HMS Matchless", "HMS Meteor", "HMS Musketeer",
    "HMS Myrmidon"};
// The T numbers run on through three lists without a gap or an overlap: T1 to T12 in Type35, T13
// to T21 in Type37 and T22 to T36 here, which makes 12 + 9 + 15 = 36. This one comes first in the
// file but has the highest numbers.
inline constexpr std::string_view Type39[] = {
    "T22", "T23", "T24", "T25", "T26", "T27", "T28", "T29", "T30", "T31", "T32", "T33", "T34", "T35", "T36"};
inline constexpr std::string_view TypeXXI[] = {"U-2511", "U-3008"};
// Ascending by number with gaps after S-26, S-35 and S-56. As text the order would be another one,
// since "S-10" comes before "S-2". The hyphen also keeps these apart from the names without one
// under S138.
inline constexpr std::string_view SClass[] = {
    "S-1", "S-2", "S-3", "S-4", "S-5", "S-6", "S-7", "S-8", "S-9", "S-10", "S-11", "S-12", "S-13", "S-14",
    "S-15", "S-16", "S-17", "S-18", "S-19", "S-20", "S-21", "S-22", "S-23", "S-24", "S-25", "S-26", "S-31",
    "S-32", "S-33", "S-34", "S-35", "S-51", "S-52", "S-53", "S-54", "S-55", "S-56", "S-101", "S-102",
    "S-103", "S-104"};
inline constexpr std::string_view Surcouf[] = {"Surcouf"};
inline constexpr std::string_view CClassLightCruisers[] = {
    "HMS Caledon", "HMS Calypso", "HMS Caradoc", "HMS Cardiff", "HMS Ceres", "HMS Coventry", "HMS Curacoa",
    "HMS Curlew", "HMS Cairo", "HMS Calcutta", "HMS Capetown", "HMS Carlisle", "HMS Colombo"};
inline constexpr std::string_view NorthCarolina[] = {"USS North Carolina", "USS Washington"};
inline constexpr std::string_view York[] = {"HMS York", "HMS Exeter"};
inline constexpr std::string_view SClassBritain[] = {
    "HMS Saumarez", "HMS Savage", "HMS Scorpion", "HMS Scourge", "HMS Serapis", "HMS Swift"};
inline constexpr std::string_view TClassDestroyers[] = {
    "HMS Troubridge", "HMS Teazer", "HMS Tenacious", "HMS Termagant", "HMS Terpsichore", "HMS Tumult",
    "HMS Tuscan", "HMS Tyrian"};
inline constexpr std::string_view JClass[] = {
    "HMS Jervis", "HMS Jackal", "HMS Jaguar", "HMS Janus", "HMS Javelin", "HMS Jersey", "HMS Juno",
    "HMS Jupiter"};
inline constexpr std::string_view KClassBritain[] = {
    "HMS Kelly", "HMS Kandahar", "HMS Kashmir", "HMS Kelvin", "HMS Khartoum", "HMS Kimberley",
    "HMS Kingston", "HMS Kipling"};
// One of four lists for what the identifiers call the W class; the other three add ShortRange,
// AntiAircraft and LongRange. Together they hold 5 + 13 + 14 + 21 = 53 names, and no ship is in
// two of them. To move a ship from one form to another, take it out of its old list as well.
inline constexpr std::string_view WClass[] = {
    "HMS Wakeful", "HMS Wessex", "HMS Whirlwind", "HMS Wren", "HMS Venetia"};
inline constexpr std::string_view WClassShortRange[] = {
    "HMS Whitshed", "HMS Wild Swan", "HMS Wishart", "HMS Witch", "HMS Witherington", "HMS Wivern",
    "HMS Wolverine", "HMS Worcester", "HMS Veteran", "HMS Walpole", "HMS Windsor", "HMS Vivacious",
    "HMS Vortigern"};
inline constexpr std::string_view WClassAntiAircraft[] = {
    "HMS Valentine", "HMS Valorous", "HMS Vanity", "HMS Vega", "HMS Verdun", "HMS Viceroy", "HMS Vimiera",
    "HMS Vivien", "HMS Westminster", "HMS Whitley", "HMS Winchester", "HMS Wolfhound", "HMS Wolsey",
    "HMS Woolston"};
inline constexpr std::string_view WClassLongRange[] = {
    "HMS Vanessa", "HMS Vanoc", "HMS Vanquisher", "HMS Vansittart", "HMS Velox", "HMS Venomous",
    "HMS Verity", "HMS Versatile", "HMS Vesper", "HMS Vidette", "HMS Vimy", "HMS Viscount", "HMS Volunteer",
    "HMS Walker", "HMS Wanderer", "HMS Warwick", "HMS Watchman", "HMS Westcott", "HMS Whitehall",
    "HMS Winchelsea", "HMS Wrestler"};
// Not part of the Z series, in spite of the first letter: code that reads a number after the Z
// finds an H.
inline constexpr std::string_view ZH1[] = {"ZH1"};
inline constexpr std::string_view Scott[] = {
    "HMS Campbell", "HMS Douglas", "HMS Mackay", "HMS Malcolm", "HMS Montrose"};
// Both è and é occur in this list, as in Scirè and Macallé. They are different characters, so the
// direction of the accent counts when names are compared.
inline constexpr std::string_view Adua[] = {
    "Adua", "Alagi", "Aradam", "Ascianghi", "Axum", "Beilul", "Dagabur", "Dessiè", "Durbo", "Gondar",
    "Lafolè", "Macallé", "Neghelli", "Scirè", "Tembien", "Uarsciek", "Uebi Scebeli"};
// This class has four lists. The Vichy French one has names that also stand here, such as Typhon
// and Simoun, the Italian one has FR 31, and the Polish one has Ouragan with the prefix OF.
inline constexpr std::string_view Bourrasque[] = {
    "Bourrasque", "Cyclone", "Mistral", "Orage", "Ouragan", "Simoun", "Sirocco", "Tempête", "Tornade",
    "Tramontane", "Trombe", "Typhon"};
inline constexpr std::string_view Argonaute[] = {
    "Argonaute", "Aréthuse", "Atalante", "La Vestale", "La Sultane"};
inline constexpr std::string_view DuguayTrouin[] = {"Duguay-Trouin", "Lamotte-Picquet", "Primauguet"};
inline constexpr std::string_view Eagle[] = {"HMS Eagle"};
inline constexpr std::string_view Bolzano[] = {"Bolzano"};
inline constexpr std::string_view JeanneDArc[] = {"Jeanne d'Arc"};
inline constexpr std::string_view Duquesne[] = {"Duquesne", "Tourville"};
// The Italian list for this class has FR 22 and FR 23, the Vichy French one has three of the names
// given here. Jaguar also stands under Type24, and HMS Jaguar under JClass.
inline constexpr std::string_view Chacal[] = {"Chacal", "Jaguar", "Léopard", "Lynx", "Panthère", "Tigre"};
inline constexpr std::string_view Guepard[] = {"Guépard", "Bison", "Lion", "Valmy", "Verdun", "Vauban "};
inline constexpr std::string_view Sims[] = {"USS Sims", "USS Hughes", "USS Anderson"};
inline constexpr std::string_view Perth[] = {"HMAS Perth", "HMAS Hobart", "HMAS Sydney"};
inline constexpr std::string_view ScottAustralia[] = {"HMAS Stuart"};
inline constexpr std::string_view VClassAustralia[] = {
    "HMAS Vampire", "HMAS Vendetta", "HMAS Voyager", "HMAS Waterhen"};
// The numbers rise by two, so index i stands for I-16 plus twice i: index 2 is I-20.
inline constexpr std::string_view I16[] = {"I-16", "I-18", "I-20"};
// Ten ships near the end, from HMS Arrowhead to HMS Windflower, have the same names as ten under
// FlowerCanada, where they bear the prefix HMCS. Only the prefix keeps the strings apart, so it
// must not be removed before names are compared across the two lists.
inline constexpr std::string_view Flower[] = {
    "HMS Abelia", "HMS Acanthus", "HMS Aconite", "HMS Alisma", "HMS Alyssum", "HMS Amaranthus",
    "HMS Anchusa", "HMS Anemone", "HMS Arabis", "HMS Arbutus", "HMS Armeria", "HMS Asphodel", "HMS Aster",
    "HMS Aubrietia", "HMS Auricula", "HMS Azalea", "HMS Balsam", "HMS Begonia", "HMS Bellwort",
    "HMS Bergamot", "HMS Betony", "HMS Bluebell", "HMS Borage", "HMS Bryony", "HMS Buddleia", "HMS Bugloss",
    "HMS Bulrush", "HMS Burdock", "HMS Burnet", "HMS Buttercup", "HMS Calendula", "HMS Camellia",
    "HMS Campanula", "HMS Campion", "HMS Candytuft", "HMS Carnation", "HMS Ceanothus", "HMS Celandine",
    "HMS Charlock", "HMS Chrysanthemum", "HMS Clarkia", "HMS Clematis", "HMS Clover", "HMS Coltsfoot",
    "HMS Columbine", "HMS Comfrey", "HMS Convolvulus", "HMS Coreopsis", "HMS Coriander", "HMS Cornel",
    "HMS Cowslip", "HMS Crocus", "HMS Cyclamen", "HMS Dahlia", "HMS Delphinium", "HMS Dianella",
    "HMS Dianthus", "HMS Dittany", "HMS Eglantine", "HMS Erica", "HMS Flax", "HMS Fleur de Lys",
    "HMS Freesia", "HMS Fritillary", "HMS Gardenia", "HMS Genista", "HMS Gentian", "HMS Geranium",
    "HMS Gladiolus", "HMS Gloxinia", "HMS Godetia", "HMS Heartsease", "HMS Heather", "HMS Heliotrope",
    "HMS Hibiscus", "HMS Hollyhock", "HMS Honesty", "HMS Honeysuckle", "HMS Hyacinth", "HMS Hyderabad",
    "HMS Hydrangea", "HMS Jasmine", "HMS Jonquil", "HMS Kingcup", "HMS La Malouine", "HMS Larkspur",
    "HMS Lavender", "HMS Linaria", "HMS Lobelia", "HMS Loosestrife", "HMS Lotus", "HMS Mallow",
    "HMS Mandrake", "HMS Marguerite", "HMS Marigold", "HMS Meadowsweet", "HMS Mignonette", "HMS Milfoil",
    "HMS Mimosa", "HMS Monkshood", "HMS Montbretia", "HMS Musk", "HMS Myosotis", "HMS Narcissus",
    "HMS Nasturtium", "HMS Nepeta", "HMS Nigella", "HMS Orchis", "HMS Oxlip", "HMS Pennywort",
    "HMS Pentstemon", "HMS Peony", "HMS Periwinkle", "HMS Petunia", "HMS Picotee", "HMS Pimpernel",
    "HMS Pink", "HMS Polyanthus", "HMS Poppy", "HMS Potentilla", "HMS Primrose", "HMS Primula", "HMS Privet",
    "HMS Ranunculus", "HMS Rhododendron", "HMS Rockrose", "HMS Rose", "HMS Rosebay", "HMS Salvia",
    "HMS Samphire", "HMS Saxifrage", "HMS Smilax", "HMS Snapdragon", "HMS Snowdrop", "HMS Snowflake",
    "HMS Spiraea", "HMS Starwort", "HMS Statice", "HMS Stonecrop", "HMS Sundew", "HMS Sunflower",
    "HMS Sweetbriar", "HMS Tamarisk", "HMS Thyme", "HMS Tulip", "HMS Verbena", "HMS Veronica", "HMS Vervain",
    "HMS Vetch", "HMS Violet", "HMS Wallflower", "HMS Willowherb", "HMS Woodruff", "HMS Zinnia",
    "HMS Arrowhead", "HMS Bittersweet", "HMS Eyebright", "HMS Fennel", "HMS Hepatica", "HMS Mayflower",
    "HMS Snowberry", "HMS Spikenard", "HMS Trillium", "HMS Windflower", "HMS Gloriosa", "HMS Candytuft",
    "HMS Lotus"};
// The alphabet starts over at HMCS Brantford and again at HMCS Asbestos, so the list is not sorted
// as a whole. Names of several words, such as HMCS Rivière du Loup, mean that an entry cannot be
// split at spaces into a prefix and a single word.
inline constexpr std::string_view FlowerCanada[] = {
    "HMCS Agassiz", "HMCS Alberni", "HMCS Algoma", "HMCS Amherst", "HMCS Arrowhead", "HMCS Arvida",
    "HMCS Baddeck", "HMCS Barrie", "HMCS Battleford", "HMCS Bittersweet", "HMCS Brandon", "HMCS Buctouche",
    "HMCS Calgary", "HMCS Camrose", "HMCS Chambly", "HMCS Chicoutimi", "HMCS Chilliwack", "HMCS Cobalt",
    "HMCS Collingwood", "HMCS Dauphin", "HMCS Dawson", "HMCS Drumheller", "HMCS Dunvegan", "HMCS Edmundston",
    "HMCS Eyebright", "HMCS Fennel", "HMCS Galt", "HMCS Hepatica", "HMCS Kamloops", "HMCS Kamsack",
    "HMCS Kenogami", "HMCS Lethbridge", "HMCS Levis", "HMCS Louisburg", "HMCS Lunenburg", "HMCS Matapedia",
    "HMCS Mayflower", "HMCS Moncton", "HMCS Moose Jaw", "HMCS Morden", "HMCS Nanaimo", "HMCS Napanee",
    "HMCS Oakville", "HMCS Orillia", "HMCS Pictou", "HMCS Prescott", "HMCS Quesnel", "HMCS Rimouski",
    "HMCS Rosthern", "HMCS Sackville", "HMCS Saskatoon", "HMCS Shawinigan", "HMCS Shediac", "HMCS Sherbrooke",
    "HMCS Snowberry", "HMCS Sorel", "HMCS Spikenard", "HMCS Sudbury", "HMCS Summerside", "HMCS The Pas",
    "HMCS Trail", "HMCS Trillium", "HMCS Wetaskiwin", "HMCS Weyburn", "HMCS Windflower", "HMCS Brantford",
    "HMCS Charlottetown", "HMCS Dundas", "HMCS Fredericton", "HMCS Halifax", "HMCS Kitchener",
    "HMCS La Malbaie", "HMCS Midland", "HMCS New Westminster", "HMCS Port Arthur", "HMCS Regina",
    "HMCS Timmins", "HMCS Vancouver", "HMCS Ville de Québec", "HMCS Woodstock", "HMCS Asbestos",
    "HMCS Atholl", "HMCS Beauharnois", "HMCS Belleville", "HMCS Cobourg", "HMCS Fergus", "HMCS Frontenac",
    "HMCS Guelph", "HMCS Hawkesbury", "HMCS Lachute", "HMCS Lindsay", "HMCS Long Branch", "HMCS Louisburg",
    "HMCS Merrittonia", "HMCS Norsyd", "HMCS North Bay", "HMCS Owen Sound", "HMCS Parry Sound",
    "HMCS Peterborough", "HMCS Petrolia", "HMCS Rivière du Loup", "HMCS St. Lambert", "HMCS Smiths Falls",
    "HMCS Stellarton", "HMCS Strathroy", "HMCS Thorlock", "HMCS Trentonian", "HMCS West York", "HMCS Whitby"};
// HMS Cygnet is also under CClass and HMS Wren under WClass. Here as elsewhere a ship is known by
// its class and name together.
inline constexpr std::string_view BlackSwan[] = {
    "HMS Black Swan", "HMS Flamingo", "HMS Erne", "HMS Ibis", "HMS Actaeon", "HMS Alacrity", "HMS Amethyst",
    "HMS Chanticleer", "HMS Crane", "HMS Cygnet", "HMS Hart", "HMS Hind", "HMS Kite", "HMS Lapwing",
    "HMS Lark", "HMS Magpie", "HMS Mermaid", "HMS Modeste", "HMS Nereide", "HMS Opossum", "HMS Peacock",
    "HMS Pheasant", "HMS Redpole", "HMS Snipe", "HMS Sparrow", "HMS Starling", "HMS Whimbrel",
    "HMS Wild Goose", "HMS Woodcock", "HMS Woodpecker", "HMS Wren"};
inline constexpr std::string_view Vetehinen[] = {"Vetehinen", "Vesihiisi", "Iku-Turso"};
inline constexpr std::string_view Ilmarinen[] = {"Ilmarinen"};
// Three of the 11 letters of this name take two bytes in UTF-8, which gives a size of 14. The
// identifier has plain letters instead.
inline constexpr std::string_view Vainamoinen[] = {"Väinämöinen"};
inline constexpr std::string_view Elli[] = {"Elli"};
inline constexpr std::string_view Eidsvold[] = {"HNoMS Eidsvold ", "HNoMS Norge"};
inline constexpr std::string_view Nairana[] = {"HMS Nairana", "HMS\u00A0Campania", "HMS\u00A0Vindex"};
inline constexpr std::string_view Sleipner[] = {"HNoMS Sleipner"};
inline constexpr std::string_view O21[] = {"O 21", "\u00A0O 22", "\u00A0O 23", "\u00A0O 24"};
inline constexpr std::string_view PontoneArmato[] = {"Alfredo Cappellini"};
inline constexpr std::string_view FaaDiBruno[] = {"Faà di Bruno "};
inline constexpr std::string_view UClassPoland[] = {"ORP Sokół"};
inline constexpr std::string_view DanaePoland[] = {"ORP Dragon"};
inline constexpr std::string_view Aeger[] = {"HNoMS Æger"};
inline constexpr std::string_view Vanguard[] = {"HMS Vanguard"};
inline constexpr std::string_view Leningrad[] = {
    "Leningrad", "Moskva", "Kharkov", "Minsk", "Baku", "Tbilisi"};
// V4 is left out, so index 3 is V5 and the number cannot be had by adding one to the index.
inline constexpr std::string_view V1[] = {"V1", "V2", "V3", "V5"};
// The class's own number, S138, is not among the entries, which begin at S139; S142 and S147 are
// absent as well.
inline constexpr std::string_view S138[] = {
    "S139", "S140", "S141", "S143", "S144", "S145", "S146", "S148", "S149"};
// Albatros is the entry with the most company: the same string stands in the list called Albatros
// and under Aigle.
inline constexpr std::string_view Type23[] = {"Möwe", "Falke", "Greif", "Kondor", "Albatros", "Seeadler"};
// Leopard here and Léopard under Chacal differ only in the accent, while Jaguar is the same in
// both. Dropping accents before a comparison would make the first pair equal too.
inline constexpr std::string_view Type24[] = {"Wolf", "Iltis", "Jaguar", "Leopard", "Luchs", "Tiger"};
inline constexpr std::string_view Type35[] = {
    "T1", "T2", "T3", "T4", "T5", "T6", "T7", "T8", "T9", "T10", "T11", "T12"};
inline constexpr std::string_view Type37[] = {"T13", "T14", "T15", "T16", "T17", "T18", "T19", "T20", "T21"};
inline constexpr std::string_view Tashkent[] = {"Tashkent"};
// For this and the lists down to Fidonisy the identifier is a class name that none of its own
// entries bears. Svetlana, for one, has only Krasny Krym.
inline constexpr std::string_view Svetlana[] = {"Krasny Krym"};
inline constexpr std::string_view Novik[] = {"Yakov Sverdlov"};
inline constexpr std::string_view Derzky[] = {"Frunze"};
inline constexpr std::string_view Orfey[] = {"Volodarsky", "Uritsky", "Engels", "Stalin"};
inline constexpr std::string_view Izyaslav[] = {"Karl Marx", "Kalinin"};
inline constexpr std::string_view Fidonisy[] = {"Nezamozhnik", "Dzerzhinsky", "Zheleznyakov"};
inline constexpr std::string_view Storozhevoy[] = {
    "Storozhevoy", "Silny", "Surovy", "Serdity", "Strashny", "Stoyky", "Smely", "Strogy", "Stroyny",
    "Svirepy", "Statny", "Skory", "Slavny", "Smyshlyony", "Soobrazitelny", "Sposobny", "Sovershenny",
    "Svobodny"};
inline constexpr std::string_view Opytny[] = {"Opytny"};
inline constexpr std::string_view Ognevoy[] = {"Ognevoy"};
inline constexpr std::string_view PA[] = {"PA1", "PA2", "PA3"};
inline constexpr std::string_view RosolinoPilo[] = {
    "Rosolino Pilo", "Giuseppe Cesare Abba", "Giuseppe Dezza", "Giuseppe Missori", "Antonio Mosto",
    "Fratelli Cairoli", "Simone Schiaffino"};
// Bare letters and numbers, F1 to F10, where the British FClass has HMS names. The country in the
// identifier is what keeps the two arrays apart.
inline constexpr std::string_view FClassGermany[] = {
    "F1", "F2", "F3", "F4", "F5", "F6", "F7", "F8", "F9", "F10"};
// After Spica itself come three alphabetical runs, beginning at Astore, Aldebaran and Airone, of
// 7, 8 and 16 names. With Spica that makes 32.
inline constexpr std::string_view Spica[] = {
    "Spica", "Astore", "Canopo", "Cassiopea", "Castore", "Centauro", "Cigno", "Climene", "Aldebaran",
    "Altair", "Andromeda", "Antares", "Perseo", "Sagittario", "Sirio", "Vega", "Airone", "Alcione",
    "Aretusa", "Ariel", "Calipso", "Calliope", "Circe", "Clio", "Libra", "Lince", "Lira", "Lupo", "Pallade",
    "Partenope", "Pleiadi", "Polluce"};
inline constexpr std::string_view Audace[] = {"Audace"};
inline constexpr std::string_view Unicorn[] = {"HMS Unicorn"};
// The Romanian letters ă and ș have two bytes each in UTF-8, so "NMS Mărăști" has 11 characters
// and a size of 14. Cutting it at a fixed number of bytes could split a letter.
inline constexpr std::string_view Vifor[] = {"NMS Mărăști", "NMS Mărășești"};
inline constexpr std::string_view Bratianu[] = {
    "NMS Ion C. Brătianu", "NMS Lascăr Catargiu", "NMS Mihail Kogălniceanu", "NMS Alexandru Lahovari"};
inline constexpr std::string_view Sava[] = {"NMS Bucovina"};
inline constexpr std::string_view AmiralMurgescu[] = {"NMS Amiral Murgescu"};
inline constexpr std::string_view Enns[] = {"NMS Basarabia"};
inline constexpr std::string_view GiuseppeSirtori[] = {
    "Giuseppe Sirtori", "Giovanni Acerbi", "Vincenzo Giordano Orsini", "Francesco Stocco"};
inline constexpr std::string_view Delfinul[] = {"NMS Delfinul"};
inline constexpr std::string_view Marsuinul[] = {"NMS Marsuinul"};
inline constexpr std::string_view Rechinul[] = {"NMS Rechinul"};
inline constexpr std::string_view LaMasa[] = {
    "Giuseppe La Masa", "Angelo Bassini", "Benedetto Cairoli", "Giacinto Carini", "Enrico Cosenz",
    "Nicola Fabrizi", "Giuseppe La Farina", "Giacomo Medici"};
inline constexpr std::string_view Palestro[] = {"Palestro", "Confienza", "San Martino", "Solferino"};
// Sorted by surname, from Cantore to Prestinari, which is not the order of the whole strings:
// Generale Achille Papa comes after Generale Carlo Montanari. Sorting the entries as text would
// change the list.
inline constexpr std::string_view Generali[] = {
    "Generale Antonio Cantore", "Generale Antonio Cascino", "Generale Antonio Chinotto",
    "Generale Carlo Montanari", "Generale Achille Papa", "Generale Marcello Prestinari"};
inline constexpr std::string_view Curtatone[] = {"Curtatone", "Castelfidardo", "Calatafimi", "Monzambano"};
inline constexpr std::string_view Orsa[] = {"Orsa", "Orione", "Pegaso", "Procione"};
// In alphabetical order, so Ciclone, which gives the class its name, has index 5.
inline constexpr std::string_view Ciclone[] = {
    "Aliseo", "Animoso", "Ardente", "Ardimentoso", "Ardito", "Ciclone", "Fortunale", "Ghibli", "Groppo",
    "Impavido", "Impetuoso", "Indomito", "Monsone", "Tifone", "Uragano"};
inline constexpr std::string_view Ariete[] = {"Ariete"};
// Another class name that its only ship does not bear, as with Pillau in the next line, which has
// Bari. For display, the class and the ship have to be taken from different places.
inline constexpr std::string_view Magdeburg[] = {"Taranto"};
inline constexpr std::string_view Pillau[] = {"Bari"};
inline constexpr std::string_view CommandantTeste[] = {"Commandant Teste"};
inline constexpr std::string_view GrafZeppelin[] = {"Graf Zeppelin"};
inline constexpr std::string_view Bearn[] = {"Béarn"};
inline constexpr std::string_view Aquila[] = {"Aquila"};
// The four TypeII lists hold 6, 20, 8 and 16 boats. Their numbers do not follow on from each
// other: TypeIIB goes from U-24 to U-120, while TypeIIC has U-56 to U-63 and TypeIID U-137 to
// U-152. No number belongs to two of them.
inline constexpr std::string_view TypeIIA[] = {"U-1", "U-2", "U-3", "U-4", "U-5", "U-6"};
inline constexpr std::string_view TypeIIB[] = {
    "U-7", "U-8", "U-9", "U-10", "U-11", "U-12", "U-13", "U-14", "U-15", "U-16", "U-17", "U-18", "U-19",
    "U-20", "U-21", "U-22", "U-23", "U-24", "U-120", "U-121"};
inline constexpr std::string_view TypeIIC[] = {
    "U-56", "U-57", "U-58", "U-59", "U-60", "U-61", "U-62", "U-63"};
inline constexpr std::string_view TypeIID[] = {
    "U-137", "U-138", "U-139", "U-140", "U-141", "U-142", "U-143", "U-144", "U-145", "U-146", "U-147",
    "U-148", "U-149", "U-150", "U-151", "U-152"};
inline constexpr std::string_view Vesikko[] = {"Vesikko"};
inline constexpr std::string_view Saukko[] = {"Saukko"};
// With TypeXVIIB below, two short lists far apart in number, U-792 to U-795 and U-1405 to U-1407.
inline constexpr std::string_view TypeXVIIA[] = {"U-792", "U-793", "U-794", "U-795"};
inline constexpr std::string_view TypeXVIIB[] = {"U-1405", "U-1406", "U-1407"};
inline constexpr std::string_view Eritrea[] = {"Eritrea"};
inline constexpr std::string_view Diana[] = {"Diana"};
inline constexpr std::string_view Albatros[] = {"Albatros"};
inline constexpr std::string_view EmileBertin[] = {"Émile Bertin"};
inline constexpr std::string_view Pluton[] = {"Pluton"};
inline constexpr std::string_view Mogador[] = {"Mogador", "Volta"};
// É in UTF-8 begins with a byte above all plain letters, so a sort by bytes puts Épervier after
// Vautour and not between Albatros and Gerfaut.
inline constexpr std::string_view Aigle[] = {"Aigle", "Vautour", "Albatros", "Gerfaut", "Milan", "Épervier"};
inline constexpr std::string_view LeHardi[] = {
    "Le Hardi", "Fleuret", "Épée", "Mameluk", "Casque", "Lansquenet", "Le Flibustier", "Le Corsaire"};
// Two further lists belong to this class: six of these names again under LaMelpomeneVichyFrance,
// and the numbers TA9 to TA13 under LaMelpomeneGermany.
inline constexpr std::string_view LaMelpomene[] = {
    "La Melpomène", "La Pomone", "La Flore", "L'Iphigénie", "La Bayonnaise", "La Cordelière", "L'Incomprise",
    "La Poursuivante", "Bombarde", "Branlebas", "Bouclier", "Baliste"};
inline constexpr std::string_view Aetos[] = {"Aetos", "Ierax", "Leon", "Panthir"};
inline constexpr std::string_view Kountouriotis[] = {"Kountouriotis", "Ydra", "Psara", "Spetsai"};
inline constexpr std::string_view VasilefsGeorgios[] = {"Vasilefs Georgios", "Vasilissa Olga"};
// Triton without a prefix is this entry; HMS Triton stands under TClass. The prefix has to be kept
// for the two to differ.
inline constexpr std::string_view Protefs[] = {"Protefs", "Nirefs", "Triton", "Glafkos"};
// Smeli is also the second name under Drazki, equal in every byte and without a prefix, so only
// the list tells the two ships apart. Smely under Storozhevoy is a third name, with another last
// letter.
inline constexpr std::string_view Osvetnik[] = {"Osvetnik", "Smeli"};
inline constexpr std::string_view Grom[] = {"ORP Grom", "ORP Błyskawica"};
inline constexpr std::string_view Gryf[] = {"ORP Gryf"};
inline constexpr std::string_view Orzel[] = {"ORP Orzeł", "ORP Sęp"};
inline constexpr std::string_view GClassPoland[] = {"ORP Garland"};
inline constexpr std::string_view MClassPoland[] = {"ORP Orkan"};
// This list and the next one hold only ships with the Polish prefix ORP, though their identifiers
// do not name a country as those of the lists around them do.
inline constexpr std::string_view NClass[] = {"ORP Piorun"};
inline constexpr std::string_view HuntII[] = {"ORP Krakowiak", "ORP Kujawiak", "ORP Ślązak"};
inline constexpr std::string_view BourrasquePoland[] = {"OF Ouragan"};
inline constexpr std::string_view SClassPoland[] = {"ORP Jastrząb"};
inline constexpr std::string_view Drazki[] = {"Drazki", "Smeli", "Hrabri", "Shumni", "Letyashti", "Strogi"};
inline constexpr std::string_view Tordenskjold[] = {"HNoMS Tordenskjold", "HNoMS Harald Haarfagre"};
inline constexpr std::string_view Draug[] = {"HNoMS Draug", "HNoMS Troll", "HNoMS Garm"};
// The ø of HNoMS Snøgg is one more letter of two bytes. The mixed case of the prefix HNoMS also
// matters: code that looks for capitals alone to find a prefix would miss it.
inline constexpr std::string_view Trygg[] = {"HNoMS Trygg", "HNoMS Snøgg", "HNoMS Stegg"};
inline constexpr std::string_view SuffrenVichyFrance[] = {"Colbert", "Foch", "Dupleix"};
// The longer identifier is needed because Deutschland already belongs to the list with Admiral
// Scheer and Admiral Graf Spee.
inline constexpr std::string_view DeutschlandBattleships[] = {"Schlesien", "Schleswig-Holstein"};
inline constexpr std::string_view Algerie[] = {"Algérie"};
// The base list without its first entry, so indices shift by one: Primauguet is 2 under
// DuguayTrouin and 1 here.
inline constexpr std::string_view DuguayTrouinVichyFrance[] = {"Lamotte-Picquet", "Primauguet"};
inline constexpr std::string_view LaGalissonniereVichyFrance[] = {
    "La Galissonnière", "Montcalm", "Georges Leygues", "Jeanne de Vienne", "Marseillaise", "Gloire"};
inline constexpr std::string_view ChacalVichyFrance[] = {"Lynx", "Panthère", "Tigre"};
// The FR numbers are shared out over three Italian lists: 22 and 23 here, 21 and 24 under
// GuepardItaly, 31 under BourrasqueItaly. None occurs twice, but a range of numbers does not stand
// for one class, as 21 to 24 shows.
inline constexpr std::string_view ChacalItaly[] = {"FR 22", "FR 23"};
inline constexpr std::string_view GuepardVichyFrance[] = {"Guépard", "Lion", "Valmy", "Verdun", "Vauban"};
inline constexpr std::string_view GuepardItaly[] = {"FR 21", "FR 24"};
inline constexpr std::string_view BourrasqueVichyFrance[] = {
    "Tornade", "Tramontaine", "Typhon", "Simoun", "Tempête", "Trombe"};
inline constexpr std::string_view BourrasqueItaly[] = {"FR 31"};
inline constexpr std::string_view LAdroitVichyFrance[] = {
    "Boulonnais", "Brestois", "Fougueux", "Frondeur", "L’Alcyon", "Bordelais", "La Palme", "Le Mars"};
inline constexpr std::string_view LaMelpomeneVichyFrance[] = {
    "La Pomone", "L'Iphigénie", "La Bayonnaise", "Bombarde", "La Poursuivante", "Baliste"};
// The letters TA keep these apart from T9 to T13 under Type35 and Type37. A search for the
// beginning "T" would catch both kinds.
inline constexpr std::string_view LaMelpomeneGermany[] = {"TA9", "TA10", "TA11", "TA12", "TA13"};
inline constexpr std::string_view Bougainville[] = {
    "Bougainville", "Dumont d'Urville", "Savorgnan de Brazza", "D'Entrecasteaux", "Rigault de Genouilly",
    "Amiral Charner", "D'Iberville", "La Grandière"};
// The order differs from Bougainville above, so the same index can mean another ship: Amiral
// Charner is 1 here and 5 there.
inline constexpr std::string_view BougainvilleVichyFrance[] = {
    "Bougainville", "Amiral Charner", "Dumont d’Urville", "D'Entrecasteaux", "D’Iberville",
    "Rigault de Genouilly"};
// An identifier cannot begin with a digit, so the word in front of 250t cannot simply be dropped.
inline constexpr std::string_view Boat250t[] = {"NMS Năluca", "NMS Sborul", "NMS Smeul"};
// Ranks and full names are stored as one string, up to "NMS Locotenent-Comandor Stihi Eugen" with
// 35 characters. A place that shows ship names has to allow for such lengths.
inline constexpr std::string_view CapitanDumitrescu[] = {
    "NMS Căpitan Dumitrescu", "NMS Locotenent-Comandor Stihi Eugen", "NMS Locotenent Lepri Remus",
    "NMS Sublocotenent Ghiculescu"};
inline constexpr std::string_view Oltul[] = {"NMS Oltul"};
// clang-format on

} // namespace quorvan::ships::names
