#pragma once

class GameObj;
class Node;

// Opens the panels that ships, finds of the sea and bounty bosses carry, or brings them up to date. They hang under
// `anchor`, at the top of the model, and end with it.
void RefreshModeHeads(GameObj& object, Node& anchor);
