#pragma once

#include "drawing/Graphic.h"

#include <vector>

namespace quorvan {

class Picture;

// Sends out small pictures that drift, grow and fade: smoke, splashes, falling bombs, a ship's wake.
class ParticleSystem : public Graphic {
public:
    struct Particle {
        Vector3 Position; // in the world, or relative to the object
        Vector2 Velocity;
        float Angle = 0;
        float Spin = 0;
        float Size = 1;
        float Lifetime = 1;
        float Remaining = 1;
    };

    void Describe(Fields &fields) override;
    void OnEnable() override;
    void OnFrame() override;
    void DrawInWorld(DrawList &list, const Camera &camera) const override;

    void Play();
    void Stop(); // no new ones; those that live fade out by themselves
    bool IsPlaying() const { return playing; }
    std::vector<Particle> &Particles() { return particles; }

    const quorvan::Picture *Picture = nullptr;
    float PixelsPerUnit = 100;
    float Delay = 0;    // seconds before it begins to send
    float Duration = 1; // seconds of sending
    bool Loop = false;
    bool PlayAtOnce = true;    // when the object is first shown
    float Rate = 10;           // a second
    int Burst = 0;             // at the start, all together
    Vector2 Lifetime{1, 1};    // from, to
    Vector2 Speed{0, 0};       // world units a second
    Vector2 Direction{0, 360}; // degrees, counter-clockwise from the right
    Vector2 Size{1, 1};        // of the picture, drawn for each particle
    float Growth = 1;          // its size at the end of its life, compared with the start
    Vector2 Angle{0, 0};
    bool FacesFlight = false; // turned to where it flies, and by its angle from there
    Vector2 Spin{0, 0};       // degrees a second
    Vector2 Spread{0, 0};     // how far from the object they start
    Vector2 Pull{0, 0};       // world units a second, every second
    bool StaysBehind = true;  // particles keep their place in the world when the object moves
    Colour StartColour = Colour::White;
    Colour EndColour{1, 1, 1, 0};

private:
    void Begin();
    void Send();

    std::vector<Particle> particles;
    float playedFor = 0;
    float owed = 0;
    bool playing = false;
    bool begun = false;
};

} // namespace quorvan
