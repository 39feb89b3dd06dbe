#pragma once
#include <string>

#include "protocol/team.h"

class CommonIcon;

// The portrait of a hero that somebody brings into a team, in the frame of its quality.
void ShowTeamHero(CommonIcon& icon, const msg::Ref<msg::TeamHero>& hero, const std::string& corner);
