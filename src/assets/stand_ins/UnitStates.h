#pragma once
#include "engine/animation/Controller.h"

struct ModelChoice;

// The controller of a stand-in: all states that the game plays on units, and those that the table of animations lists
// for the model. Single states lead back to `home`.
std::shared_ptr<Controller> UnitStatesFor(const ModelChoice& choice, const std::string& home = "stand");

// Of the camera that films the unit: for each of its clips one with "_c" behind the name, which moves "cameraMounter".
std::shared_ptr<Controller> CameraStatesFor(const ModelChoice& choice);
