#include "ui/pages/JoystickModule.h"

#include "assets/AssetManager.h"
#include "engine/templates/Template.h"
#include "framework/input/Joystick.h"
#include "ui/pages/PageManager.h"

static constexpr const char* joystickTemplate = "restobundle/Prefab/Joystick/Joystick";

JoystickModule* JoystickModule::Find() {
  return PageManager::Exists() ? dynamic_cast<JoystickModule*>(PageManager::Instance().GetUIModule(Name)) : nullptr;
}

void JoystickModule::Initialize() {
  Node* canvas = ::Find("Canvas");
  const auto source = canvas ? AssetManager::Instance().LoadAssetImmediately<Template>(joystickTemplate) : nullptr;
  if (!source) return;
  m_joystick = Copy(*source, canvas);
  m_joystick->SetIndex(0);
  Show();
}

void JoystickModule::Uninitialize() {
  if (!m_joystick) return;
  Hide();
  Destroy(std::exchange(m_joystick, nullptr));
  AssetManager::Instance().UnloadAsset(joystickTemplate);
}

void JoystickModule::Show() {
  if (m_joystick) m_joystick->SetActive(true);
}

void JoystickModule::Hide() {
  if (m_joystick) m_joystick->SetActive(false);
}

void JoystickModule::ResetJoystick() {
  if (Joystick* joystick = JoystickComp()) joystick->ResetJoystick();
}

Joystick* JoystickModule::JoystickComp() const { return m_joystick ? m_joystick->Get<Joystick>() : nullptr; }
