#pragma once
#include "base/Callback.h"

// An advert, of the server or built in.
class IAdsInforWrapper {
 public:
  virtual ~IAdsInforWrapper() = default;
  virtual bool NeedDownLoadImg() const = 0;
  virtual std::string GetPicUri() const = 0;  // a web address, or the name of a picture that ships with the game
  virtual std::string GetDispalyTxt() const = 0;
  virtual void CallBack() = 0;  // what it leads to
  virtual void PreLoadData(Callback<void()> onFinish) = 0;
  virtual void UnloadData() = 0;
};

using AdsList = std::vector<std::shared_ptr<IAdsInforWrapper>>;
