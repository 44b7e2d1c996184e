#include "OrdersOfBattle/CampaignOrderOfBattle.h"

namespace quorvan {

namespace {

constexpr const CampaignOrderOfBattle *Campaigns[] = {
    &OrdersOfBattle::Europe1939,      &OrdersOfBattle::Europe1941,    &OrdersOfBattle::Europe1942,
    &OrdersOfBattle::Europe1943,      &OrdersOfBattle::Europe1944,    &OrdersOfBattle::Italy,
    &OrdersOfBattle::WesternDesert,   &OrdersOfBattle::ElAlamein,     &OrdersOfBattle::Norway,
    &OrdersOfBattle::CaseYellow,      &OrdersOfBattle::Stalingrad,    &OrdersOfBattle::Kursk,
    &OrdersOfBattle::Barbarossa,      &OrdersOfBattle::Overlord,      &OrdersOfBattle::Bagration,
    &OrdersOfBattle::Balkans,         &OrdersOfBattle::WinterWar,     &OrdersOfBattle::ContinuationWar,
    &OrdersOfBattle::Ardennes,        &OrdersOfBattle::SiegfriedLine, &OrdersOfBattle::BattleOfBritain,
    &OrdersOfBattle::Poland,          &OrdersOfBattle::Husky,         &OrdersOfBattle::SpanishCivilWar,
    &OrdersOfBattle::StrategicAirWar, &OrdersOfBattle::EastAfrica,    &OrdersOfBattle::Downfall,
    &OrdersOfBattle::Syria,           &OrdersOfBattle::Typhoon,       &OrdersOfBattle::WesternFront,
};

} // namespace

std::span<const CampaignOrderOfBattle *const> CampaignOrderOfBattle::All() {
    return Campaigns;
}

const CampaignOrderOfBattle *CampaignOrderOfBattle::Find(std::string_view Campaign) {
    for (const CampaignOrderOfBattle *candidate : Campaigns)
        if (candidate->Campaign == Campaign)
            return candidate;
    return nullptr;
}

} // namespace quorvan
