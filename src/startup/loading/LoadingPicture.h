#pragma once
#include "engine/widgets/Image.h"
#include "ui/widgets/AssetAutoReleasePool.h"

// A picture that fills the loading screen, held in memory from `Load` until `Release` or the next `Load`.
class LoadingPicture {
 public:
  void Load(std::string_view name);
  void Release();
  bool IsAskedFor() const { return !path.empty(); }

  bool PutOn(RawImage& frame) const;    // false while it is not there
  void TakeOff(RawImage& frame) const;  // if that shows it

 private:
  std::shared_ptr<Texture> Loaded() const;

  std::string path;
  AssetAutoReleasePool reference;
};
