#include "ui/lists/B3LoopScrollEndTool.h"

static Class<B3LoopScrollEndTool> b3LoopScrollEndToolEntry{"B3LoopScrollEndTool"};

void B3LoopScrollEndTool::Init(B3LoopScrollRect* list, Callback<void(LPStopType)> callback) {
  if (loopScroll) loopScroll->onValueChanged.Remove({this, &B3LoopScrollEndTool::OnDragChange});
  loopScroll = list;
  endCallBack = std::move(callback);
  if (loopScroll) loopScroll->onValueChanged.Add({this, &B3LoopScrollEndTool::OnDragChange});
}

void B3LoopScrollEndTool::OnDragChange(Vec2 position) {
  constexpr float margin = 0.0001f;
  if (1 - position.y < margin) {
    endCallBack(LPStopType::Bottom);
  } else if (position.y < margin) {
    endCallBack(LPStopType::Top);
  }
}

template ClassInfo& ClassInfo::Of<B3LoopScrollEndTool>();
