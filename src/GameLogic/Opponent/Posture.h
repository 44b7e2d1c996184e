#pragma once

#include <limits>

namespace quorvan {

// How a computer opponent plays in one planning pass. A new way to play is one more row.
struct Posture {
    float Lead;             // times the enemy's strength from which it counts as the stronger side
    float Guard;            // troops that a place wants for each hostile one next door; 0: see AI::GuardFor
    float OddsAtHand;       // attacks where so many times the enemy are in reach; 0: as many as it takes
    float OddsSent;         // and sends so many times the enemy at most,
    float MostBeyond;       // so many more than him at most,
    float LeastSent;        // but so many in any case; 0: as many as it takes
    bool Lands;             // attacks across the sea
    bool KeepsGarrisons;    // empties no place of its own near the front
    bool WaitsAtObjectives; // digs in at what the enemy needs to win instead of moving to the front
};

// More troops than that would only be in each other's way.
inline constexpr Posture CONQUERS{.Lead = 1,
                                  .Guard = 0,
                                  .OddsAtHand = 0,
                                  .OddsSent = 5,
                                  .MostBeyond = 100000,
                                  .LeastSent = 0,
                                  .Lands = true,
                                  .KeepsGarrisons = false,
                                  .WaitsAtObjectives = false};

// Strikes where it has troops to choose from, and keeps the others: every man is needed at home.
inline constexpr Posture HOLDS_OUT{.Lead = 1.15f,
                                   .Guard = 0.5f,
                                   .OddsAtHand = 4,
                                   .OddsSent = 1.5f,
                                   .MostBeyond = std::numeric_limits<float>::infinity(),
                                   .LeastSent = 10000,
                                   .Lands = false,
                                   .KeepsGarrisons = true,
                                   .WaitsAtObjectives = true};

} // namespace quorvan
