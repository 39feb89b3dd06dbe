#pragma once

class Node;

// How the blocks of result screens come in.
void PopIn(Node& block);
void StampIn(Node& banner);     // from above the screen, with a bounce
float StampRecord(Node& mark);  // the same, with sparks; answers how long they last
