#pragma once
#include "data/items/TextureType.h"
#include "engine/nodes/Component.h"
#include "protocol/bag.h"

// What every icon of a stored item knows of it.
class ItemIconBase : public Component {
 public:
  std::optional<msg::Item> item;
  int64_t count = -1;
  TextureType type = TextureType::None;
  Callback<void()> onClickCallBack;

  // These only remember it.
  void InitItem(const msg::Item& stored, int64_t amount) {
    item = stored;
    count = amount;
  }
  void InitItem(const msg::Item& stored, int64_t amount, TextureType textureType, Callback<void()> onClick) {
    InitItem(stored, amount);
    type = textureType;
    onClickCallBack = std::move(onClick);
  }
  virtual void SetImageMask(bool isMask) = 0;
};
