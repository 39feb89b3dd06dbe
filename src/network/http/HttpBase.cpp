/*
 * Posts fields as a urlencoded form, in the map's order, and gives the callback one string: the
 * body, or the error text if the request failed.
 */
#include "network/http/HttpBase.h"

#include "network/http/HttpUtil.h"

void HttpBase::post(const std::string& url, const OrderedMap<std::string, std::string>& fields,
                    Callback<void(const std::string&)> dealDelegate) {
  std::string form;
  for (const auto& [name, value] : fields) {
    // The fields a=1 and b=2 give "a=1&b=2"; only the first goes without "&".
    form += fmt::format("{}{}={}", form.empty() ? "" : "&", HttpUtil::Encode(name), HttpUtil::Encode(value));
  }
  WebRequest({.address = url,
              .method = "POST",
              .headers = {{"Content-Type", "application/x-www-form-urlencoded"}},
              .body = std::move(form)},
             [dealDelegate](WebRequest& answer) {
               if (!answer.Error().empty()) Log::Error("{}", answer.Error());
               dealDelegate(answer.Error().empty() ? answer.Bytes() : answer.Error());
             });
}
