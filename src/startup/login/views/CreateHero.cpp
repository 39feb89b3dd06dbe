#include "startup/login/views/CreateHero.h"

#include "startup/login/views/LoginUILogic.h"
#include "startup/stages/StageLogin.h"
#include "ui/boxes/Confirm.h"

static Class<CreateHero> createHeroEntry{"CreateHero"};

StageLogin& CreateHero::Stage() const { return LoginUILogic::Above(node).GetStageLogin(); }

void CreateHero::SendRandName() { Stage().ReplyGetRandomPlayerName(sexMan); }

void CreateHero::RefreshRandomName(const std::string& name) {
  nameInput = name;
  CreateAccount();
}

void CreateHero::CreateAccount() {
  if (nameInput->GetText().empty()) return Tip("The name cannot be empty");
  Stage().ReplyCreatePlayer(sexMan, nameInput->GetText());
}

template ClassInfo& ClassInfo::Of<CreateHero>();
