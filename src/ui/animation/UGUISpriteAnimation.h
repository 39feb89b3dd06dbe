#pragma once
#include "engine/widgets/Image.h"

// Shows pictures one after the other, also while the game's time stands still.
class UGUISpriteAnimation : public Component {
 public:
  using Sprites = std::vector<std::shared_ptr<const Sprite>>;

  Setting<int> framesPerSecond{this, "framesPerSecond", 30};
  Setting<bool> loop{this, "loop", true};
  Setting<bool> snap{this, "snap", true};       // the image takes the size of each picture
  Setting<std::string> prefix{this, "prefix"};  // only kept
  Maybe<Image> image{this, "image"};            // else that of the same node

  void SetSprites(Sprites value) { sprites = std::move(value); }
  int Frames() const { return static_cast<int>(sprites->size()); }
  void SetIndexes(std::string value);  // an order of its own: "0,1,2,1"
  virtual void RebuildIndexes();

  bool IsPlaying() const { return mActive; }
  void Play() { mActive = true; }
  void Pause() { mActive = false; }
  void ResetToBeginning();

  void OnStart() override { RebuildIndexes(); }
  void OnFrame() override;
  static void Blank(Node& node) { node.Add<Image>(); }

 private:
  void Show(size_t frame);

  Setting<Sprites> sprites{this, "sprites"};
  Setting<std::string> indexes{this, "indexes"};
  std::vector<uint32_t> mCachedIndexes;
  size_t mIndex = 0;
  float mDelta = 0;
  bool mActive = true;
};
extern template ClassInfo& ClassInfo::Of<UGUISpriteAnimation>();
