#pragma once

class Node;

// The book in which the daily tasks of a single player are offered, on whichever page it lies.
namespace PersonTaskBook {
void PlayPicture(Node& anchor);  // one of the pictures on its page comes alive
void Accept();
}
