#pragma once
#include <optional>
#include <string_view>

#include "protocol/common.h"

struct TableSceneResourceDetail;

// What can be gathered by itself: the `type` of TableSceneAutoGather.
struct GatherKind {
  std::string_view name, typeName, description, picture;  // keys of texts, and an item's picture
  msg::SceneResourceTypeEnum resourceType;                // as the server calls it
  static constexpr auto None = msg::SceneResourceTypeEnum::SCENE_RESOURCE_TYPE_NONE;
  static const GatherKind* Find(int kind);  // none beside herbs and materials
};

std::optional<msg::ItemBase> GatheredItem(const TableSceneResourceDetail& resource);  // one of what it yields
