/*
 * Runs a particle system inside a scene, frame by frame, and checks where its particles are.
 */
#include "drawing/ParticleSystem.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

class ParticleSystemTest : public testing::Test {
protected:
    ParticleSystemTest() {
        // Without a start of its own, a test can still change the system before Play. No rate and
        // a burst of 3 give a fixed number, and equal lower and upper limits leave nothing to
        // chance.
        system.PlayAtOnce = false;
        system.Rate = 0;
        system.Burst = 3;
        system.Lifetime = {10, 10};
        system.Speed = {2, 2};
        system.Direction = {0, 0};
        scene.Begin();
    }

    Scene scene;
    ParticleSystem &system = *scene.Add("Smoke")->Add<ParticleSystem>();
};

TEST_F(ParticleSystemTest, ADelayedOneStartsWhereItsObjectIsThen) {
    system.Delay = 1;
    system.Play();
    scene.RunFrame(0.6f);
    EXPECT_TRUE(system.Particles().empty());
    system.Object()->SetLocalPosition({5, 0, 0});
    scene.RunFrame(0.6f);
    // The delay of 1 ends within the second frame, at 1.2.
    ASSERT_EQ(system.Particles().size(), 3u);
    EXPECT_FLOAT_EQ(system.Particles()[0].Position.x, 5);
}

TEST_F(ParticleSystemTest, AMirroredObjectSendsThemTheOtherWay) {
    system.Object()->SetLocalScale({-1, 1, 1});
    system.Play();
    scene.RunFrame(1);
    EXPECT_NEAR(system.Particles()[0].Position.x, -2, 1e-4);
}

} // namespace
} // namespace quorvan
