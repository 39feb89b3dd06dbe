#pragma once
#include "framework/core/Singleton_Plano.h"
#include "scene/objects/GameObjManager.h"

// The figures of a union's champions in its manor.
class UnionStrongerManager : public Singleton_Plano<UnionStrongerManager>, public GameObjManager {};
