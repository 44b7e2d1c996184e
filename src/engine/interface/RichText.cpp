#include "interface/RichText.h"

#include "drawing/Font.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace quorvan {

namespace {

constexpr float TabEms = 4;
constexpr std::size_t LongestTag = 20;
constexpr std::size_t LongestWord = 27; // what runs on without a blank is broken like words are

// Writes words into lines and begins a new line when one does not fit.
class Writer {
public:
    Writer(std::vector<RichText::Line> &to, std::string_view whole, const Font &withFont, float fontSize,
           float room)
        : lines(to), source(whole), font(withFont), size(fontSize), width(room) {
        lines.emplace_back();
    }

    bool Underlined = false;
    float Indent = 0;

    // The next line begins with the rest of the text.
    void Break(std::string_view rest) {
        tabStop = 0;
        GoOn(rest);
    }

    void Tab() {
        const float step = TabEms * size;
        tabStop = (std::floor(pen / step) + 1) * step;
        MoveTo(tabStop);
    }

    void MoveTo(float left) { pen = std::max(pen, left); }

    // A word with the blanks before it, which are dropped where the line breaks.
    void Word(std::string_view blanks, std::string_view word) {
        const float blankWidth = font.Width(blanks, size), wordWidth = font.Width(word, size);
        const float room = width + 0.5f;
        if (width > 0 && pen > Indent && pen + blankWidth + wordWidth > room) {
            if (tabStop + wordWidth > room)
                tabStop = 0;
            GoOn(word);
            return Put(word, wordWidth);
        }
        Put({blanks.data(), blanks.size() + word.size()}, blankWidth + wordWidth);
    }

    void Finish() { lines.back().Width = std::max(lines.back().Width, pen); }

private:
    std::size_t PlaceOf(std::string_view part) const {
        return static_cast<std::size_t>(part.data() - source.data());
    }

    void GoOn(std::string_view rest) {
        Finish();
        lines.emplace_back().Start = PlaceOf(rest);
        pen = std::max(Indent, tabStop);
    }

    void Put(std::string_view text, float textWidth) {
        if (text.empty())
            return;
        auto &pieces = lines.back().Pieces;
        if (!pieces.empty() && pieces.back().Underlined == Underlined &&
            std::abs(pieces.back().Left + pieces.back().Width - pen) < 0.01f) {
            pieces.back().Text += text;
            pieces.back().Width += textWidth;
        } else {
            pieces.push_back({std::string(text), pen, textWidth, Underlined, PlaceOf(text)});
        }
        pen += textWidth;
    }

    std::vector<RichText::Line> &lines;
    std::string_view source;
    const Font &font;
    float size;
    float width;
    float pen = 0;
    float tabStop = 0; // of this line's last tab
};

// Reads a tag at the start of the text. Its length, or 0 if this is no tag that labels know.
std::size_t ReadTag(std::string_view text, float em, Writer &writer) {
    const auto is = [&](std::string_view tag) { return text.starts_with(tag); };
    if (is("<u>") || is("</u>")) {
        writer.Underlined = is("<u>");
        return is("<u>") ? 3 : 4;
    }
    if (is("</indent>")) {
        writer.Indent = 0;
        return 9;
    }
    constexpr std::string_view Opening = "<indent=";
    const std::size_t end = is(Opening) ? text.substr(0, LongestTag).find("em>") : std::string_view::npos;
    if (end == std::string_view::npos)
        return 0;
    float ems = 0;
    const auto [stop, error] = std::from_chars(text.data() + Opening.size(), text.data() + end, ems);
    if (error != std::errc() || stop != text.data() + end)
        return 0;
    writer.Indent = ems * em;
    writer.MoveTo(writer.Indent);
    return end + 3;
}

} // namespace

RichText::RichText(std::string_view text, bool tags, const Font &font, float size, float width) {
    Writer writer(lines, text, font, size, width);
    // A "<" stops a word, since it may begin a tag; one that doesn't is a letter like any other.
    const std::string_view stops = tags ? " \n\t<" : " \n\t";
    while (!text.empty()) {
        if (tags && text.front() == '<')
            if (const std::size_t length = ReadTag(text, size, writer)) {
                text.remove_prefix(length);
                continue;
            }
        if (text.front() == '\n' || text.front() == '\t') {
            const bool breaks = text.front() == '\n';
            text.remove_prefix(1);
            breaks ? writer.Break(text) : writer.Tab();
            continue;
        }
        const std::size_t blanks = std::min(text.find_first_not_of(' '), text.size());
        const std::string_view next = text.substr(0, blanks + LongestWord);
        std::size_t end = std::min(next.find_first_of(stops, blanks + 1), next.size());
        while (end < text.size() && (text[end] & 0xC0) == 0x80) // within a letter
            ++end;
        const std::size_t wordEnd = blanks < text.size() && text[blanks] != '\n' && text[blanks] != '\t' &&
                                            (blanks == 0 || text[blanks] != '<')
                                        ? end
                                        : blanks;
        writer.Word(text.substr(0, blanks), text.substr(blanks, wordEnd - blanks));
        text.remove_prefix(wordEnd);
    }
    writer.Finish();
    if (lines.size() > 1 && lines.back().Pieces.empty())
        lines.pop_back(); // a break at the end closes a line and begins none
}

float RichText::Width() const {
    float widest = 0;
    for (const Line &line : lines)
        widest = std::max(widest, line.Width);
    return widest;
}

} // namespace quorvan
