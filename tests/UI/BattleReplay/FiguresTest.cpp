#include "BattleReplay/Figures.h"
#include "BattleReplay/ActionDisplayUnit.h"
#include "BattleReplay/SelfDestruct.h"
#include "drawing/ParticleSystem.h"
#include "drawing/Sprite.h"
#include "platform/Random.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace quorvan {
namespace {

class FiguresTest : public testing::Test {
protected:
    FiguresTest() {
        Random::Seed(7);
        scene.Begin();
    }

    Scene scene;
};

TEST_F(FiguresTest, TheDeeperDugInTheMoreProtectsAFigure) {
    auto &unit = *scene.Add("Squad")->Add<ActionDisplayUnit>();
    unit.EntrenchmentEffectsParent = unit.Object()->AddChild("Entrenchment");
    for (int i = 0; i < 400; ++i)
        unit.EntrenchmentEffectsParent->AddChild("Sandbags");
    const auto shown = [&unit](float level) {
        unit.SetupEntrenchment(level);
        return std::ranges::count_if(unit.EntrenchmentEffectsParent->Children(), &SceneObject::IsActive);
    };
    EXPECT_EQ(shown(0), 0);
    EXPECT_EQ(shown(160), 400);
    EXPECT_NEAR(static_cast<double>(shown(80)), 200, 40);
}

TEST_F(FiguresTest, ALostFigureFallsSilentAndStaysWhereItIs) {
    auto &unit = *scene.Add("Tank")->Add<ActionDisplayUnit>();
    auto &sprite = *unit.Object()->Add<Sprite>();
    SceneObject *firing = unit.Object()->AddChild("Firing");
    unit.DestroyedFX = scene.Add("Fire", false);
    unit.FlakEffect = unit.Object()->AddChild("Flak", false);
    unit.Init();
    unit.Die();
    unit.Die();
    unit.StartFiringFlak();
    EXPECT_FALSE(firing->IsActive());
    EXPECT_FALSE(unit.FlakEffect->IsActive());
    EXPECT_EQ(unit.Object()->Children().size(), 3u) << "it burns once";
    EXPECT_LT(sprite.Tint.r, 0.5f);

    // A crowd runs away within two seconds instead.
    auto &crowd = *scene.Add("Crowd")->Add<ActionDisplayUnit>();
    auto &body = *crowd.Object()->Add<Sprite>();
    crowd.AliveAnimation = crowd.Object()->AddChild("Crowd");
    auto &people = *crowd.AliveAnimation->AddChild("People")->Add<ParticleSystem>();
    people.Loop = true;
    people.Lifetime = {60, 60};
    people.Play();
    scene.RunFrame(1);
    ASSERT_FALSE(people.Particles().empty());
    crowd.Die();
    scene.RunFrame(2.1f);
    EXPECT_TRUE(people.Particles().empty());
    EXPECT_EQ(body.Tint, Colour::White);
}

TEST_F(FiguresTest, EffectsEndByThemselves) {
    SceneObject *form = scene.Add("Blast", false);
    form->Add<SelfDestruct>()->TimeToLive = 1;
    const Ref<SceneObject> blast = Figures::ShowCopy(form, *scene.Root());
    scene.RunFrame(0.5f);
    scene.RunFrame(0.5f);
    EXPECT_TRUE(blast);
    scene.RunFrame(0.1f);
    EXPECT_FALSE(blast);
    scene.RunFrame(5);
    EXPECT_TRUE(scene.Root()->Child("Blast")) << "the form stays";
    EXPECT_FALSE(Figures::ShowCopy(nullptr, *scene.Root()));
}

TEST_F(FiguresTest, TurnedFiguresMoveInTheirOwnDirections) {
    SceneObject *figure = scene.Add("Aircraft");
    figure->SetLocalRotation(90);
    figure->SetLocalScale({0.4f, 0.4f, 1});
    Figures::Move(*figure, {2, 0, 0});
    EXPECT_NEAR(figure->LocalPosition().x, 0, 1e-5);
    EXPECT_NEAR(figure->LocalPosition().y, 2, 1e-5);
}

} // namespace
} // namespace quorvan
