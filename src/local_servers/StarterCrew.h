#pragma once
#include "protocol/hero.h"
#include "protocol/team.h"

class GameServer;

// The three heroes that a player begins with, each with skills and something to wear.
std::vector<msg::Ref<msg::Hero>> StarterHeroes();
msg::TeamHero StarterCaptain();  // as a team shows the first of them

// Tells of their properties and formations, and keeps what the player changes in those.
void ServeStarterCrew(GameServer& server);
