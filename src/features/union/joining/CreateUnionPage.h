/*
 * Declares the founding page, whose one button runs Create as a routine.
 */
#pragma once
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

// Founds a union.
class CreateUnionPage : public QXPage {
 private:
  void CreateUnionBtn() { Run(Create()); }
  Routine Create();

  Ui<InputField> inPutText{this, "inPutText"};
  Ui<Button> create{this, "create", &CreateUnionPage::CreateUnionBtn};
};
