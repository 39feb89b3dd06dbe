#pragma once
#include "engine/templates/Class.h"
#include "engine/templates/Ui.h"

class InfinityScrollView;

// A row of an InfinityScrollView. It shows one index after the other, so `Reload` fills all of it.
class InfinityBaseItem : public Component {
 public:
  InfinityScrollView* View() const { return view; }
  int Index() const { return index; }  // -1 until it was shown

  virtual void Reload(InfinityScrollView& view, int index);
  void SelfReload();

 private:
  friend class InfinityScrollView;
  void Show(InfinityScrollView& view, int index);  // also where an override leaves out the base's part

  Handle<InfinityScrollView> view;
  int index = -1;
};
extern template ClassInfo& ClassInfo::Of<InfinityBaseItem>();
