/*
 * Declares the adverts that the strip handles alike, whether their data comes from the server or
 * from the code.
 */
#pragma once
#include "features/adverts/IAdsInforWrapper.h"
#include "protocol/welfare.h"

// An advert of the server, with a picture on the web.
class OuterAdsInfoWrapper : public IAdsInforWrapper {
 public:
  // Takes its own copy of the data, so the advert does not depend on the message that brought it.
  explicit OuterAdsInfoWrapper(msg::AdvertisementInfo info) : info(std::move(info)) {}
  bool IsFor(int showType) const;  // this player, now

  bool NeedDownLoadImg() const override { return true; }
  std::string GetPicUri() const override { return info.url; }
  std::string GetDispalyTxt() const override;
  void CallBack() override;
  void PreLoadData(Callback<void()> onFinish) override;
  void UnloadData() override {}

 private:
  msg::AdvertisementInfo info;
};

// One that ships with the game.
class InnerAdsInfoWrapper : public IAdsInforWrapper {
 public:
  // The name serves both as the target of a press and as the key for the display text; args may be
  // left out.
  InnerAdsInfoWrapper(std::string textureName, std::string adsName, std::string args = {})
      : textureName(std::move(textureName)), adsName(std::move(adsName)), args(std::move(args)) {}

  // Tells AdsImg that GetPicUri is a texture name, to be put behind the folder for adverts.
  bool NeedDownLoadImg() const override { return false; }
  std::string GetPicUri() const override { return textureName; }
  std::string GetDispalyTxt() const override;
  void CallBack() override;
  void PreLoadData(Callback<void()> onFinish) override;
  void UnloadData() override;

 private:
  std::string textureName, adsName, args;
};
