#pragma once
#include "scene/objects/GameObjManager.h"
#include "scene/objects/Player.h"

// The figures of a union's champions in its manor.
class UnionStrongerManager : public GameObjManagerOf<UnionStrongerManager, Player> {};
