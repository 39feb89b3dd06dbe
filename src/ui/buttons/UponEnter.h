#pragma once
#include "engine/widgets/InputField.h"

// Calls that whenever the player ends the field with Enter, not by looking elsewhere.
void UponEnter(InputField& field, Callback<void()> call);
