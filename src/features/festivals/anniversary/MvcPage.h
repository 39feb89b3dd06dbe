#pragma once
#include "ui/pages/Page.h"

// What a page shows, apart from how: it copies from the features' data what it needs and says when that has changed.
class BaseModel : public Object, public Hearing {
 public:
  virtual void OnInit() { registerHandler(); }  // the page has opened
  virtual void registerHandler() {}
  virtual void unRegisterHandler() {}
  virtual void OnRelease() {  // it has closed
    unRegisterHandler();
    lasting.End();
  }
  Scope& Lasting() { return lasting; }

 private:
  Scope lasting;
};

// What the buttons of such a page do.
template <class M>
class BaseCtrl {
 public:
  M& Model() const { return *model; }
  void SetModel(M& value) { model = &value; }

 private:
  M* model = nullptr;
};

// A page with a model and a controller: `class AnniversaryPage : public MvcPage<AnniversaryModel, AnniversaryCtrl>`.
template <class Model, class Ctrl>
class MvcPage : public Page {
 public:
  MvcPage() { m_ctrl.SetModel(m_model); }

  virtual void registerHandler() {}
  virtual void unRegisterHandler() {}

  void DoOpen() override {
    Page::DoOpen();
    registerHandler();
    m_model.OnInit();
  }
  void DoClose(bool immediately) override {
    Page::DoClose(immediately);
    unRegisterHandler();
    m_model.OnRelease();
  }

 protected:
  Model m_model;
  Ctrl m_ctrl;
};
