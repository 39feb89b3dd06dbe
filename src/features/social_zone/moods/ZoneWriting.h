#pragma once
#include "engine/widgets/InputField.h"

struct ExpressionInputLink;

// What all inputs of the zone share: emojis and links are chosen on a page of their own, and end up in the open input.
namespace ZoneWriting {
void ToggleExpressions();
void CloseExpressions();
void AddEmoji(InputField& input, int kind, int id);
void AddLink(InputField& input, const ExpressionInputLink& link);
}
