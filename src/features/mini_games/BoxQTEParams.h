#pragma once
#include <cstdint>

struct TableSceneResource;

// Of the game of skill by which some resources are gathered.
struct BoxQTEParams {
  const TableSceneResource* sceneData = nullptr;
  int64_t GUID = 0;
};
