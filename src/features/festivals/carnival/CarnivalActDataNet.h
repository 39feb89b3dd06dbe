#pragma once
#include "data/LoginData.h"

// Leads the replies about the carnival to its data while its page is open.
class CarnivalActDataNet : public LoginData {
 public:
  static void Register();
  static void UnRegister();
};
