#pragma once

#include "scene/Component.h"

#include <string>

namespace quorvan {

class Image;
class Picture;
class Unit;

// The common part of the plain list entries that show units of one kind only: DivisionMenuItem,
// SquadronMenuItem and TaskForceMenuItem. They know the flags of six nations.
class UnitOfOneKindItem : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;

    const Picture *USBackground = nullptr; // also for nations without a flag of their own
    const Picture *AustralianBackground = nullptr;
    const Picture *BritishBackground = nullptr;
    const Picture *DEIBackground = nullptr;
    const Picture *GermanyBackground = nullptr;
    const Picture *USSRBackground = nullptr;
    Image *BackgroundImage = nullptr;
    Image *FlagImage = nullptr;

protected:
    void ShowUnit(const Unit &unit, std::string text, int Team);

private:
    const Picture *FlagOf(int nationality) const;
};

} // namespace quorvan
