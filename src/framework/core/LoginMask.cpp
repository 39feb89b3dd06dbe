/*
 * Puts a node with a fixed name under the login panel and finds it again by that name to destroy
 * it. Without the panel both calls do nothing, and a second show keeps the mask that is there.
 */
#include "framework/core/LoginMask.h"

#include "engine/bundles/FindAsset.h"
#include "engine/templates/Template.h"

static constexpr const char* maskName = "loginmask";

static Node* Mask(const Node* panel) { return panel ? panel->Find(maskName) : nullptr; }

void ShowLoginMask() {
  Node* panel = Find("/GameMain/Canvas/LoginPanel");
  if (!panel || Mask(panel)) return;
  const auto picture = BuiltIn<Template>(maskName);
  Node& mask = picture ? Copy(*picture, panel) : MakeNode(maskName, panel);
  // Mask() searches by this name, which a copied template need not carry.
  mask.SetName(maskName);
  mask.SetIndex(0);
}

void HideLoginMask() {
  if (Node* mask = Mask(Find("/GameMain/Canvas/LoginPanel"))) DestroyNow(mask);
}
