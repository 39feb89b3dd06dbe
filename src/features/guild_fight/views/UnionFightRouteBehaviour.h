#pragma once
#include "features/guild_fight/views/UnionFightObjBehaviourBase.h"

class UnionFightRouteBehaviour : public UnionFightObjBehaviourBase {};
