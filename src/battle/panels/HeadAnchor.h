#pragma once

class BattleHero;
class Node;

// Puts a widget where the screen shows a unit's head, or above it by so many units of the UI's camera. It stays
// where it is for a unit without a model. A huge model counts at the size at which it is seen.
void PlaceOverHead(Node& widget, const BattleHero& unit, float lift = 0);
