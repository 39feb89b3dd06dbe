#pragma once
#include "ui/lists/B3LoopScrollRect.h"

enum class LPStopType { None, Top, Bottom };

// Tells when a vertical loop list has moved to one of its ends.
class B3LoopScrollEndTool : public Component {
 public:
  void Init(B3LoopScrollRect* list, Callback<void(LPStopType)> callback);
  void OnDestroy() override { Init(nullptr, nullptr); }

 private:
  void OnDragChange(Vec2 position);

  Handle<B3LoopScrollRect> loopScroll;
  Callback<void(LPStopType)> endCallBack;
};
extern template ClassInfo& ClassInfo::Of<B3LoopScrollEndTool>();
