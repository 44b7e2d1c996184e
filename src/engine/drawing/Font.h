#pragma once

#include "drawing/Picture.h"

#include <memory>
#include <string_view>

namespace quorvan {

// A typeface. Sizes are the height of its square in pixels of the screen, rounded to whole ones.
class Font {
public:
    // "Text" is the file fonts/Text.ttf. A missing font gives one error line, and its texts show
    // as empty boxes.
    static const Font &Find(std::string_view name);

    // From one line to the next.
    float LineHeight(float size) const;
    // From the base line to the top of the highest letters, and to the bottom of the deepest.
    float Ascent(float size) const;
    float Descent(float size) const;
    // How far a character moves the pen.
    float Advance(char32_t character, float size) const;
    // Of one line.
    float Width(std::string_view text, float size) const;

    struct Glyph {
        Picture::Copy Image;
        // From the pen on the base line to the image's lower left corner.
        Vector2 Offset;
        float Advance = 0;
    };
    const Glyph &GetGlyph(char32_t character, float size) const;

    ~Font();

private:
    struct Face;

    explicit Font(std::string_view name);

    std::unique_ptr<Face> face;
};

} // namespace quorvan
