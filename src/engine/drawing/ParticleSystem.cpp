#include "drawing/ParticleSystem.h"

#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "platform/Random.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace quorvan {

void ParticleSystem::Describe(Fields &fields) {
    Graphic::Describe(fields);
    fields("Picture", Picture);
    fields("PixelsPerUnit", PixelsPerUnit);
    fields("Delay", Delay);
    fields("Duration", Duration);
    fields("Loop", Loop);
    fields("PlayAtOnce", PlayAtOnce);
    fields("Rate", Rate);
    fields("Burst", Burst);
    fields("Lifetime", Lifetime);
    fields("Speed", Speed);
    fields("Direction", Direction);
    fields("Size", Size);
    fields("Growth", Growth);
    fields("Angle", Angle);
    fields("FacesFlight", FacesFlight);
    fields("Spin", Spin);
    fields("Spread", Spread);
    fields("Pull", Pull);
    fields("StaysBehind", StaysBehind);
    fields("StartColour", StartColour);
    fields("EndColour", EndColour);
}

void ParticleSystem::OnEnable() {
    if (PlayAtOnce && !begun)
        Play();
}

void ParticleSystem::Play() {
    begun = playing = true;
    playedFor = -Delay;
    owed = Loop ? ShowRandom::Range(0.0f, 1.0f) : 0; // so that equal ones don't send in step
    if (Delay <= 0)
        Begin();
}

void ParticleSystem::Begin() {
    playedFor = 0;
    for (int i = 0; i < Burst; ++i)
        Send();
}

void ParticleSystem::Stop() {
    begun = true;
    playing = false;
}

void ParticleSystem::Send() {
    const auto draw = [](const Vector2 &range) { return ShowRandom::Range(range.x, range.y); };
    Particle particle;
    particle.Position = {draw({-Spread.x, Spread.x}), draw({-Spread.y, Spread.y}), 0};
    float direction = draw(Direction);
    if (StaysBehind) {
        particle.Position = Object()->ToWorld(particle.Position);
        if (Object()->Scale().x < 0) // mirrored
            direction = 180 - direction;
        direction += Object()->Rotation();
    }
    const float radians = direction * std::numbers::pi_v<float> / 180, speed = draw(Speed);
    particle.Velocity = {speed * std::cos(radians), speed * std::sin(radians)};
    particle.Angle = draw(Angle);
    particle.Spin = draw(Spin);
    particle.Size = draw(Size);
    particle.Lifetime = particle.Remaining = std::max(0.01f, draw(Lifetime));
    particles.push_back(particle);
}

void ParticleSystem::OnFrame() {
    const float seconds = Scene()->FrameSeconds();
    for (Particle &particle : particles) {
        particle.Remaining -= seconds;
        particle.Velocity += Pull * seconds;
        particle.Position += Vector3{particle.Velocity.x, particle.Velocity.y, 0} * seconds;
        particle.Angle += particle.Spin * seconds;
    }
    std::erase_if(particles, [](const Particle &particle) { return particle.Remaining <= 0; });
    if (!playing)
        return;
    if (playedFor < 0) {
        playedFor += seconds;
        if (playedFor >= 0)
            Begin();
        return;
    }
    owed += Rate * std::min(seconds, std::max(0.0f, Loop ? seconds : Duration - playedFor));
    for (; owed >= 1; --owed)
        Send();
    playedFor += seconds;
    playing = Loop || playedFor < Duration;
}

void ParticleSystem::DrawInWorld(DrawList &list, const Camera &camera) const {
    if (!Picture)
        return;
    const Vector3 objectScale = Object()->Scale();
    const float unit = camera.PixelsPerUnit() * std::abs(objectScale.x) / PixelsPerUnit;
    for (const Particle &particle : particles) {
        const float age = 1 - particle.Remaining / particle.Lifetime;
        const float size = particle.Size * (1 + (Growth - 1) * age) * unit;
        const Vector3 place = StaysBehind ? particle.Position : Object()->ToWorld(particle.Position);
        float angle = particle.Angle;
        if (FacesFlight)
            angle += std::atan2(particle.Velocity.y, particle.Velocity.x) * 180 / std::numbers::pi_v<float>;
        const Placement on = Placement::Around(camera.ToPixels(place), Picture->Size() * size, angle);
        if (list.Shows(on.Bounds()))
            list.Sprite(*Picture, on, Mix(StartColour, EndColour, age));
    }
}

} // namespace quorvan
