#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

class Font;

// A text broken into lines, with its tags read where it has any.
class RichText {
public:
    struct Piece {
        std::string Text;
        float Left = 0; // pixels from the start of the line
        float Width = 0;
        bool Underlined = false;
        std::size_t Start = 0; // its place in the whole text
    };
    struct Line {
        std::vector<Piece> Pieces;
        float Width = 0;
        std::size_t Start = 0;
    };

    // Breaks lines at blanks so that they fit the width; 0 breaks only where the text does. What stands
    // behind a tab goes on at that tab stop.
    RichText(std::string_view text, bool tags, const Font &font, float size, float width);

    const std::vector<Line> &Lines() const { return lines; }
    float Width() const;

private:
    std::vector<Line> lines;
};

} // namespace quorvan
