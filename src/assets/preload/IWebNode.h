#pragma once
#include "base/Any.h"

struct WebFlags {
  enum : uint16_t {
    None = 0,
    Model_Fight = 1,
    Model_Town = 2,
    LowPriority = 4,
    HighPriority = 8,
    SequentialLoading = 16
  };
};
enum class LocationType { Memory, Disk };

struct WebArgument {
  std::string path;
  uint16_t flag = WebFlags::None;
  Any args = {};  // what the kind of model needs
};

struct WebNodeState {
  bool isLoaded = false, isHandled = false, isKilled = false;
};

// Something that is loaded ahead of its use: a file, a group of them, all files of a model.
class IWebNode {
 public:
  virtual ~IWebNode() = default;
  virtual void Kill() = 0;
  virtual bool isKilled() const = 0;
  virtual bool isDone() const = 0;
  virtual bool isUseless() const = 0;  // nobody needs to wait for it any more
};

// What most nodes know of themselves.
class WebNode : public IWebNode {
 public:
  void Kill() override { nodeState.isKilled = true; }
  bool isKilled() const override { return nodeState.isKilled; }
  bool isUseless() const override { return nodeState.isHandled || nodeState.isKilled; }

 protected:
  WebNodeState nodeState;
};

class EmptyWebNode : public IWebNode {
 public:
  static constexpr float progress = 1;
  static constexpr int size = 1;
  static const std::shared_ptr<EmptyWebNode>& Instance() {
    static const auto instance = std::make_shared<EmptyWebNode>();
    return instance;
  }

  void Kill() override {}
  bool isKilled() const override { return false; }
  bool isDone() const override { return true; }
  bool isUseless() const override { return true; }
};

using WebNodes = std::vector<std::shared_ptr<IWebNode>>;
