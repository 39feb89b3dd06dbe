#include "ui/buttons/UponEnter.h"

#include "engine/input/Input.h"

void UponEnter(InputField& field, Callback<void()> call) {
  field.onEnd.Add([call = std::move(call)](const std::string&) {
    if (The<Input>().WentDown(Key::Enter)) call();
  });
}
