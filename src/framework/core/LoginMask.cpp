#include "framework/core/LoginMask.h"

#include "base/Log.h"
#include "engine/nodes/Node.h"

static constexpr const char* maskName = "loginmask";

static Node* Mask(const Node* panel) { return panel ? panel->Find(maskName) : nullptr; }

void ShowLoginMask() {
  Node* panel = Find("/GameMain/Canvas/LoginPanel");
  if (!panel || Mask(panel)) return;
  MakeNode(maskName, panel).SetIndex(0);
  NOT_BUILT("the picture of the login mask");
}

void HideLoginMask() {
  if (Node* mask = Mask(Find("/GameMain/Canvas/LoginPanel"))) DestroyNow(mask);
}
