/*
 * Open and Close switch the node and leave the rest to OnEnable and OnDisable; a node already in
 * the wanted state gets only the hook, so events are not registered twice.
 */
#include "framework/core/CommonMonoBase.h"

void CommonMonoBase::Open() {
  if (node.Active()) return OnOpen();
  node.SetActive(true);
}

void CommonMonoBase::Close() {
  if (!node.Active()) return OnClose();
  node.SetActive(false);
}

void CommonMonoBase::InitOpen(const Any& params) {
  // First, so that OnOpen finds the parameters in place.
  Init(params);
  Open();
}

void CommonMonoBase::OnEnable() {
  RegisterEvent();
  OnOpen();
}

void CommonMonoBase::OnDisable() {
  UnRegisterEvent();
  OnClose();
}
