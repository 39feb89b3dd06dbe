#pragma once

class TaskLocal;

// What every list of tasks does with the one that the player chooses.
namespace ChosenTask {
bool IsHeldBack();                 // who is led, or led away, does nothing else, and is told so
void GoOn(const TaskLocal& task);  // one whose time is over fails
}
