#pragma once
#include "assets/preload/DiskLoader.h"
#include "assets/preload/IWebNode.h"
#include "base/Callback.h"
#include "framework/containers/LruCache.h"

// One file, which the disk loader loads when its turn comes. It stays loaded until `Release`.
class WebItem : public UnManagedPoolObj, public WebNode {
 public:
  using Action = Callback<void(WebItem&)>;

  template <std::derived_from<WebItem> Item = WebItem>
  static std::shared_ptr<Item> Create(WebArgument argument, Action completed = {}) {  // and queued
    auto item = std::make_shared<Item>(std::move(argument), std::move(completed));
    DiskLoader::Instance().Enqueue(item);
    return item;
  }
  WebItem(WebArgument argument, Action completed) : argument(std::move(argument)), completed(std::move(completed)) {}

  std::string path() const override { return argument.path; }
  uint16_t flag() const { return argument.flag; }
  bool isDone() const override;

  void LoadAsset();
  void Handle();

 protected:
  void OnRelease() final;
  virtual bool Take();  // false if it is refused
  virtual void GiveBack();

 private:
  const WebArgument argument;
  const Action completed;
  bool isHeld = false;
};

// A sound effect, whose name is its path.
class WebAudioItem : public WebItem {
 public:
  using WebItem::WebItem;
  bool isDone() const override;

 private:
  bool Take() override;
  void GiveBack() override;

  std::shared_ptr<bool> hasAnswered = std::make_shared<bool>();
};
