#pragma once
#include <map>
#include <vector>

#include "framework/core/Singleton_Plano.h"
#include "ui/pages/PageManager.h"

// A feature in small: its model holds the data and hears the server, its controller opens the page. Each kind enters
// itself, so that all can be put back to the start at once.
template <class Base>
class EachOf : public Singleton_Plano<EachOf<Base>> {
 public:
  void Add(Base& one) { all.push_back(&one); }
  void Reset() {
    for (Base* one : all) one->Reset();
  }

 private:
  std::vector<Base*> all;
};

class ModelBase {
 public:
  ModelBase() { EachOf<ModelBase>::Instance().Add(*this); }
  virtual ~ModelBase() = default;
  virtual void RegistNetEvent() {}
  virtual void UnRegistNetEvent() {}
  virtual void Reset() = 0;
};
using ModelManager = EachOf<ModelBase>;

class UICtrlBase {
 public:
  UICtrlBase() { EachOf<UICtrlBase>::Instance().Add(*this); }
  virtual ~UICtrlBase() = default;
  virtual std::string GetPageName() const = 0;
  virtual void OpenPage(const Any& arg) { ::OpenPage(GetPageName(), arg); }
  virtual void Reset() {}
};
using UICtrlManager = EachOf<UICtrlBase>;

struct YourData {};

class YourModel : public ModelBase, public Singleton_Plano<YourModel> {
 public:
  void Reset() override { yourDataDic.clear(); }
  std::map<int, YourData> yourDataDic;
};

class YourUICtrl : public UICtrlBase, public Singleton_Plano<YourUICtrl> {
 public:
  std::string GetPageName() const override { return "YourPageName"; }
};
