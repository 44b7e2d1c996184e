#pragma once

#include "Model/Unit.h"

#include <concepts>
#include <string>

namespace quorvan {

class DivisionType;

// A land unit: men, tanks and guns.
class Division : public Unit {
public:
    static constexpr float SUPPLY_CAP = 2000;
    static constexpr float SEA_TRANSPORT_RANGE = 5600;      // km
    static constexpr float AIRBORNE_TRANSPORT_RANGE = 1200; // km

    int Strength = 10000;
    int Armour = 0;
    int Guns = 0;
    float Entrenchment = 0; // 0 to 100
    float Morale = 100;     // 0 to 100
    bool AIStatic = false;  // the computer never moves it
    float Supply = SUPPLY_CAP;
    bool AboardShips = false;
    int TotalCasualties = 0;
    const DivisionType *Type; // entry 0 of the catalogue until it is set

    // A random division of the nation, or a random one of the type.
    Division(quorvan::Location *loc, int Nationality);
    Division(quorvan::Location *loc, int Nationality, const DivisionType *type);

    // A given division. The last arguments differ only in their types, so they must be exactly a bool, a
    // float or an int: a call that would be converted does not compile. With an entrenchment below 0 the
    // division digs in by chance.
    template <std::same_as<bool> Bool, std::same_as<float> Float>
    Division(std::string Name, quorvan::Location *loc, int Nationality, const DivisionType *Type,
             int Strength, int Armour, int Guns, Bool AIStatic, Float Entrenchment)
        : Division(std::move(Name), loc, Nationality, Type, Strength, Armour, Guns) {
        InitialiseWithTypeExperience(AIStatic, Entrenchment);
    }
    template <std::same_as<float> Float, std::same_as<bool> Bool>
    Division(std::string Name, quorvan::Location *loc, int Nationality, const DivisionType *Type,
             int Strength, int Armour, int Guns, Float Experience, Bool AIStatic)
        : Division(std::move(Name), loc, Nationality, Type, Strength, Armour, Guns) {
        InitialiseWithRandomEntrenchment(Experience, AIStatic);
    }
    template <std::same_as<int> Int, std::same_as<float> Float, std::same_as<bool> Bool>
    Division(std::string Name, quorvan::Location *loc, int Nationality, const DivisionType *Type,
             int Strength, int Armour, int Guns, Int Experience, Float Entrenchment, Bool AIStatic)
        : Division(std::move(Name), loc, Nationality, Type, Strength, Armour, Guns) {
        InitialiseFully(Experience, Entrenchment, AIStatic);
    }

    void SetTeam(int newTeam) { Team = newTeam; }
    void SetRandomType(int Date);
    void InitialiseDivision(const DivisionType *t); // random strengths and a random name
    void SetRandomName(const DivisionType *t);

    // Takes in men, tanks, guns and morale, and returns what that costs the industry.
    int Reinforce(int BaseSize, int TeamIndustryScore, float TimeIncrement);
    void AddMorale(float m);
    void AddExperience(float RawExpValue);
    float MoraleLossFromCasualties(int casualties, float impactfactor);
    void AddEntrenchment(int TimeIncrements);

    float ExperienceFactor() const;
    float EntrenchmentFactor() const;
    float MoraleFactor() const;
    float Worth() const;         // of its men, tanks and guns, in their present state
    float GetAV(int date) const; // attack value
    float GetNewAV() const;
    float GetBaseSupplyConsumption(float TimeIncrement) const;
    float GetMovementSupplyConsumption(int Date, float TimeIncrement) const;

    std::string GetExperienceString() const { return GetExperienceString(Experience, true); }
    static std::string GetExperienceString(float e, bool show_raw);
    std::string GetMoraleString() const { return GetMoraleString(Morale, true); }
    static std::string GetMoraleString(float m, bool show_raw);

private:
    Division(std::string Name, quorvan::Location *loc, int Nationality, const DivisionType *Type,
             int Strength, int Armour, int Guns);
    void InitialiseWithTypeExperience(bool AIStatic, float Entrenchment);
    void InitialiseWithRandomEntrenchment(float Experience, bool AIStatic);
    void InitialiseFully(int Experience, float Entrenchment, bool AIStatic);
    void SetExperience(float around); // give or take one
};

} // namespace quorvan
