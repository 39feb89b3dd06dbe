#pragma once
#include <map>
#include <string>

#include "framework/core/Singleton_Plano.h"

namespace msg {
struct SCGetAllModuleOpenState;
struct SCUpdateModuleOpenState;
}

// Which features the player has visited; the server keeps the record. A page whose state is 0 is seen for the first
// time: it clears the red point that led there, and says `SetState`.
class ModuleOpenStateRecorder : public Singleton_Plano<ModuleOpenStateRecorder> {
 public:
  void Init();
  void UnInit();

  int GetState(std::string_view switchName) const;
  void SetState(const std::string& switchName) const;  // counts once the server has answered

 private:
  void OnSCGetAllModuleOpenState(const msg::SCGetAllModuleOpenState& reply);
  void OnSCUpdateModuleOpenState(const msg::SCUpdateModuleOpenState& reply);

  std::map<std::string, int, std::less<>> allStates;
};
