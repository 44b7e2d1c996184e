#include "interface/Deliberate.h"

#include "interface/Pointer.h"
#include "platform/Window.h"

namespace quorvan {

void Deliberate::OnEnable() {
    coveredUntil = Window::Time();
}

void Deliberate::OnFrame() {
    if (!Pointer::Reaches(*Object()))
        coveredUntil = Window::Time();
}

bool Deliberate::IsReady() const {
    return Window::Time() - coveredUntil >= Pointer::Afterthought;
}

} // namespace quorvan
