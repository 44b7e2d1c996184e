#include "AirAndNavy/AircraftDictionary.h"
#include "Model/Nations.h"
#include "Model/Squadron.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "platform/Random.h"

namespace quorvan {

// What the air forces call their squadrons. Both bounds of Number can come up.
namespace {

constexpr int AR_196 = 341; // the floatplanes of the German ships have a designation of their own

int Number(int lowest, int highest) {
    return Random::Range(lowest, highest + 1);
}

std::string Digits(int lowest, int highest) {
    return std::to_string(Number(lowest, highest));
}

std::string Numeral(int count) {
    constexpr const char *numerals[] = {"I", "II", "III", "IV"};
    return numerals[Random::Range(0, count)];
}

bool IsFighterOrFighterBomber(const AircraftType &t) {
    return t.Class == AircraftType::FIGHTER || t.Class == AircraftType::FIGHTER_BOMBER;
}

std::string GermanCode(const AircraftType &t, bool carrierBased) {
    if (&t == &AircraftDictionary::AcType[AR_196])
        return "BFGr ";
    if (carrierBased)
        return "TrGr ";
    switch (t.Class) {
    case AircraftType::FIGHTER:
        return "JG ";
    case AircraftType::FIGHTER_BOMBER:
        return "ZG ";
    case AircraftType::DIVE_BOMBER:
        return "StG ";
    case AircraftType::RECON:
        return "F ";
    default:
        return "KG ";
    }
}

std::string AmericanCarrierName(const AircraftType &t) {
    const std::string number = Digits(1, 399);
    switch (t.Class) {
    case AircraftType::FIGHTER:
        return "VF-" + number;
    case AircraftType::TORPEDO_BOMBER:
        return "VT-" + number;
    case AircraftType::RECON:
        return "VO-" + number;
    default:
        return (Random::Range(0, 100) < 30 ? "VS-" : "VB-") + number;
    }
}

std::string AmericanName(const AircraftType &t) {
    const int n = Number(1, 399);
    const std::string number = std::to_string(n);
    const std::string ordinal = Utilities::Int2Ordinal(n);
    switch (t.Class) {
    case AircraftType::FIGHTER: // the army's pursuit squadrons became fighter squadrons in 1942
        if (t.Naval)
            return "VMF-" + number;
        return ordinal + (GameLogic::DateStatic < Utilities::DateInt(1, 1942) ? " PS" : " FS");
    case AircraftType::TORPEDO_BOMBER:
        return "VMBT-" + number;
    case AircraftType::RECON:
        if (!t.Seaplane)
            return "VPB-" + number;
        return (t.BombLoad < 500 ? "VMO-" : "VP-") + number;
    default:
        if (!t.Naval)
            return ordinal + " BS";
        if (Random::Range(0, 100) < 10)
            return "VMS-" + number;
        return (Random::Range(0, 100) < 10 ? "VMSB-" : "VMB-") + number;
    }
}

std::string SovietName(const AircraftType &t) {
    const std::string ordinal = Utilities::Int2Ordinal(Number(1, 599));
    switch (t.Class) {
    case AircraftType::FIGHTER:
        return ordinal + " Fighter Aviation Regiment";
    case AircraftType::DIVE_BOMBER:
    case AircraftType::TORPEDO_BOMBER:
    case AircraftType::FIGHTER_BOMBER:
        return ordinal + " Assault Aviation Regiment";
    default:
        return ordinal + " Bomber Aviation Regiment";
    }
}

// For air forces that tell fighters, dive bombers and the rest apart.
std::string ByClass(const AircraftType &t, const char *fighter, const char *diveBomber, const char *other) {
    return t.Class == AircraftType::FIGHTER       ? fighter
           : t.Class == AircraftType::DIVE_BOMBER ? diveBomber
                                                  : other;
}

std::string FrenchName(const AircraftType &t, bool carrierBased) {
    const std::string group = Numeral(4);
    if (!carrierBased)
        return (IsFighterOrFighterBomber(t) ? "GC " : "GB ") + group + "/" + Digits(1, 59);
    if (!t.Seaplane)
        return "AB" + Digits(1, 19);
    const std::string first = Digits(1, 9);
    return first + "S" + Digits(1, 9);
}

std::string DutchName(const AircraftType &t) {
    const std::string group = Digits(1, 29);
    if (t.Seaplane)
        return "GVT-" + group;
    return Digits(1, 59) + (IsFighterOrFighterBomber(t) ? "e JaVA" : "e BomVA");
}

} // namespace

void Squadron::SetRandomName(const AircraftType *t, bool CarrierBased) {
    const int k = Number(1, 89);
    const std::string number = std::to_string(k);
    const bool fighter = t->Class == AircraftType::FIGHTER;
    switch (Nationality) {
    case Nations::GERMANY: {
        const std::string wing = Digits(1, 199);
        Name = Numeral(4) + "./" + GermanCode(*t, CarrierBased) + wing;
        return;
    }
    case Nations::US:
        Name = CarrierBased ? AmericanCarrierName(*t) : AmericanName(*t);
        return;
    case Nations::USSR:
        Name = SovietName(*t);
        return;
    case Nations::POLAND:
        Name = Digits(100, 199) + (fighter ? ". Eskadra Myśliwsk" : ". Eskadra Bombowa");
        return;
    case Nations::ROMANIA:
        Name =
            Digits(1, 99) + ByClass(*t, "° Escadron Vanatoare", "° Escadron Picaj", "° Escadron Bombardier");
        return;
    case Nations::REPUBLICAN_SPAIN:
    case Nations::NATIONALIST_SPAIN:
        Name = Digits(1, 99) + (fighter ? "ª Escuadrilla de Caza" : "ª Escuadrilla de Bombardeo");
        return;
    case Nations::HUNGARY:
        Name =
            Digits(1, 99) + ByClass(*t, " Vadászrepülő-Század", " Zuhanóbombázó-Század", " Bombázó-Század");
        return;
    case Nations::BRITAIN:
        Name = t->Naval ? Digits(800, 898) + " NAS" : Digits(10, 299) + " Squadron";
        return;
    case Nations::AUSTRALIA:
        Name = number + " Squadron";
        return;
    case Nations::DUTCH:
        Name = DutchName(*t);
        return;
    case Nations::BELGIUM: {
        const std::string group = Numeral(2);
        Name = "Groupe " + group + "/" + Digits(1, 9);
        return;
    }
    case Nations::FINLAND:
        Name = "Lentolaivue " + number;
        return;
    case Nations::ITALY:
        Name = number + (IsFighterOrFighterBomber(*t)      ? "° Gruppo di CT"
                         : t->Class == AircraftType::RECON ? "° Squadriglie da Ricognizione"
                                                           : "° Gruppo di BT");
        return;
    case Nations::FRANCE:
    case Nations::FREE_FRANCE:
    case Nations::VICHY_FRANCE:
        Name = FrenchName(*t, CarrierBased);
        return;
    default:
        Name = Utilities::Int2Ordinal(k) + " Squadron";
    }
}

} // namespace quorvan
