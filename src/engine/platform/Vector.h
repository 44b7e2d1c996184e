#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace quorvan {

struct Vector2 {
    float x = 0;
    float y = 0;

    Vector2 operator+(Vector2 other) const { return {x + other.x, y + other.y}; }
    Vector2 operator-(Vector2 other) const { return {x - other.x, y - other.y}; }
    Vector2 operator*(Vector2 other) const { return {x * other.x, y * other.y}; }
    Vector2 operator*(float factor) const { return {x * factor, y * factor}; }
    Vector2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    Vector2 operator-() const { return {-x, -y}; }
    Vector2 &operator+=(Vector2 other) { return *this = *this + other; }
    Vector2 &operator-=(Vector2 other) { return *this = *this - other; }
    Vector2 &operator*=(float factor) { return *this = *this * factor; }
    bool operator==(const Vector2 &) const = default;

    float Length() const { return std::sqrt(x * x + y * y); }
    // Length 1, or nothing at all when there is no direction.
    Vector2 Normalised() const {
        const float length = Length();
        return length > 1e-5f ? *this / length : Vector2{};
    }
};

struct Vector3 {
    float x = 0;
    float y = 0;
    float z = 0;

    Vector3 operator+(Vector3 other) const { return {x + other.x, y + other.y, z + other.z}; }
    Vector3 operator-(Vector3 other) const { return {x - other.x, y - other.y, z - other.z}; }
    Vector3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
    Vector3 operator/(float divisor) const { return {x / divisor, y / divisor, z / divisor}; }
    Vector3 operator-() const { return {-x, -y, -z}; }
    Vector3 &operator+=(Vector3 other) { return *this = *this + other; }
    Vector3 &operator-=(Vector3 other) { return *this = *this - other; }
    Vector3 &operator*=(float factor) { return *this = *this * factor; }
    bool operator==(const Vector3 &) const = default;

    float Length() const { return std::sqrt(x * x + y * y + z * z); }
    // Length 1, or nothing at all when there is no direction.
    Vector3 Normalised() const {
        const float length = Length();
        return length > 1e-5f ? *this / length : Vector3{};
    }
    Vector2 XY() const { return {x, y}; }
};

inline Vector2 operator*(float factor, Vector2 vector) {
    return vector * factor;
}
inline Vector3 operator*(float factor, Vector3 vector) {
    return vector * factor;
}
inline float Distance(Vector2 a, Vector2 b) {
    return (a - b).Length();
}
inline float Distance(Vector3 a, Vector3 b) {
    return (a - b).Length();
}
inline float Dot(Vector2 a, Vector2 b) {
    return a.x * b.x + a.y * b.y;
}

// Between two values; a share outside 0 to 1 gives the nearer of them.
template <class T>
T Mix(const T &from, const T &to, float share) {
    return from + (to - from) * std::clamp(share, 0.0f, 1.0f);
}

// The lower left corner with the size. On the screen, y counts upwards.
struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vector2 Centre() const { return {x + width / 2, y + height / 2}; }
    Vector2 Size() const { return {width, height}; }
    bool IsEmpty() const { return width <= 0 || height <= 0; }
    // The left and lower edges belong to the rectangle, the others don't.
    bool Contains(Vector2 point) const {
        return point.x >= x && point.y >= y && point.x < Right() && point.y < Top();
    }
    bool Overlaps(const Rect &other) const {
        return x < other.Right() && other.x < Right() && y < other.Top() && other.y < Top();
    }
    // What both have in common; empty when that is nothing.
    Rect Clipped(const Rect &other) const {
        const float left = std::max(x, other.x), bottom = std::max(y, other.y);
        return {left, bottom, std::max(0.0f, std::min(Right(), other.Right()) - left),
                std::max(0.0f, std::min(Top(), other.Top()) - bottom)};
    }
    bool operator==(const Rect &) const = default;
};

// Red, green, blue and opacity, each from 0 to 1.
struct Colour {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    static const Colour White;
    static const Colour Black;
    static const Colour Clear;

    static constexpr Colour FromBytes(int red, int green, int blue, int opacity = 255) {
        return {static_cast<float>(red) / 255, static_cast<float>(green) / 255,
                static_cast<float>(blue) / 255, static_cast<float>(opacity) / 255};
    }
    Colour WithOpacity(float opacity) const { return {r, g, b, opacity}; }
    Colour operator+(const Colour &other) const {
        return {r + other.r, g + other.g, b + other.b, a + other.a};
    }
    Colour operator-(const Colour &other) const {
        return {r - other.r, g - other.g, b - other.b, a - other.a};
    }
    // Tints one colour with another.
    Colour operator*(const Colour &other) const {
        return {r * other.r, g * other.g, b * other.b, a * other.a};
    }
    Colour operator*(float factor) const { return {r * factor, g * factor, b * factor, a * factor}; }
    bool operator==(const Colour &) const = default;
};

inline constexpr Colour Colour::White{1, 1, 1, 1};
inline constexpr Colour Colour::Black{0, 0, 0, 1};
inline constexpr Colour Colour::Clear{0, 0, 0, 0};

} // namespace quorvan
