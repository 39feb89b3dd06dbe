#pragma once
#include "base/Callback.h"

class GameObj;

// The player goes to an object, unless their state forbids walking. `then` is called only if both get to meet.
void WalkTo(GameObj& object, Callback<void(GameObj&)> then);

// The same, but at once where it is no farther away than `reach`: by default, as far as a tap acts.
void WalkUpTo(GameObj& object, Callback<void(GameObj&)> then, float reach = 0);
