#pragma once

class PlayerData;
class PlayerRoleData;

// The logged-in player, and the heroes, ships and formations.
PlayerData& Me();
PlayerRoleData& Role();
