#include "ui/selectors/UGUIToggle.h"

#include "framework/tools/UExtensions.h"

static Class<UGUIToggle> uGUIToggleEntry{"UGUIToggle"};

Toggle& UGUIToggle::Toggle() {
  if (!toggle) toggle = &node.GetOrAdd<::Toggle>();
  return *toggle;
}

void UGUIToggle::OnStart() {
  Toggle().onChange.Add({this, &UGUIToggle::OnValueChange});
  OnValueChange(IsOn());
}

void UGUIToggle::OnValueChange(bool val) {
  DoValueChange(val);
  onValueChangedEvent.Fire(*this, val);
}

void UGUIToggle::DoValueChange(bool val) {
  SetActiveEx(offObject, !val);
  SetActiveEx(onObject, val);
}

template ClassInfo& ClassInfo::Of<UGUIToggle>();
