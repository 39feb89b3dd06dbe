#pragma once

// Short words for the state that nearly every page reads.
class BagData;
class PlayerCoinData;
class PlayerData;
class PlayerRoleData;
class StaticData;

StaticData& Root();      // everything below, and what pages remember
PlayerData& Me();        // the logged-in player
PlayerRoleData& Role();  // heroes, formations, ships
PlayerCoinData& Coins();
BagData& Bag();
