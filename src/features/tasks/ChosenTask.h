#pragma once

class Player;
class TaskLocal;

// What every list of tasks does with the one that the player chooses.
namespace ChosenTask {
bool IsHeldBack(const Player& host);  // one who is led, or led away, does nothing else, and is told so
void GoOn(const TaskLocal& task);     // one whose time is over fails
}
