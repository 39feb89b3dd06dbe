/*
 * Turns the life of a buff into hook calls on a list of functions that a subclass picks from the
 * row. Init has to come first, since it fills the list that the other calls walk.
 */
#pragma once
#include "battle/buffs/IBuffFunction.h"

// A buff that is made of functions, and runs their hooks in their order.
class IBuffFunctionManager : public IBuff {
 public:
  void Init(int id) override;
  void Mount(const OnBuffExport&) override { RunHook(&IBuffFunction::OnBuffMount); }
  void UnMount(const OffBuffExport&) override { RunHook(&IBuffFunction::OnBuffUnmount); }
  void Effect() override { RunHook(&IBuffFunction::OnBuffEffect); }
  void Tick() override { RunHook(&IBuffFunction::Tick); }

  const TableBuffView* GetDictBuffView() const { return dictBuffView; }
  IBuffFunction* GetBuffFunction(BuffFunctionType funType) const;  // the first
  template <class F>
  F* GetBuffFunction() const {
    // Only the first function of that type is tried, so this is null when that one is not an F.
    return dynamic_cast<F*>(GetBuffFunction(F::Type));
  }

 protected:
  virtual void ParseBuffFunctions(const TableBuffView& view) = 0;
  template <class F>
  void AddIf(bool isWanted) {
    // The order of these calls is the order in which the hooks run.
    if (isWanted) buffFunctions.push_back(std::make_unique<F>());
  }

  const TableBuffView* dictBuffView = nullptr;
  std::vector<std::unique_ptr<IBuffFunction>> buffFunctions;

 private:
  void RunHook(void (IBuffFunction::*hook)());
};
