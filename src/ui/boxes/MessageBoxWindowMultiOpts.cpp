#include "ui/boxes/MessageBoxWindowMultiOpts.h"

static Class<MessageBoxWindowMultiOpts> messageBoxWindowMultiOptsEntry{"MessageBoxWindowMultiOpts"};

void MessageBoxWindowMultiOpts::Init(const std::string& title, const std::string& content, Callback<void(int)> chosen,
                                     std::vector<WindowOption> options) {
  if (options.size() > Btns.size()) throw BadArgument("there are more options than buttons");
  node.SetActive(true);
  titleTxt = title;
  contentTxt = content;
  callback = std::move(chosen);
  opts = std::move(options);
  for (size_t i = 0; i < Btns.size(); ++i) {
    Btns[i].node.SetActive(i < opts.size());
    if (i < opts.size()) Btns[i].SetMain(opts[i].optTxt);
  }
}

void MessageBoxWindowMultiOpts::OnBtnClick(int index) {
  node.SetActive(false);
  const auto chosen = callback;  // it may ask the next question
  chosen(opts.at(index).optionId);
}

void MessageBoxWindowMultiOpts::Close(bool destroy) {
  node.SetActive(false);
  if (destroy) Destroy(&node);
}
