#pragma once

#include "scene/Component.h"

#include <string>

namespace quorvan {

class Label;

// A box with a message and a button that closes it: the news, and whose turn it is.
class NewsPopup : public Component {
public:
    void Describe(Fields &fields) override;

    void SetText(std::string s);
    void Hide();

    Label *Text = nullptr;
    bool WasClosed = false; // until somebody takes note of it
};

} // namespace quorvan
