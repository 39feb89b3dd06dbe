#pragma once
#include "engine/nodes/Component.h"

// Two scenes may each have one that rules the same thing, as the light of figures does. When one goes, that of the
// scene which a page had covered takes over.
template <class T>
void LetAnotherTakeOver(const T& from) {
  for (T* other : FindAll<T>())
    if (other != &from && other->IsActive()) other->TakeOver();
}
