#include "scene/Fields.h"

namespace quorvan {

namespace {

class OperationSearch : public UntouchedFields {
public:
    explicit OperationSearch(std::string_view operation) : wanted(operation) {}
    std::function<void(const Argument &)> Found;

protected:
    bool WantsOperation(std::string_view name) override { return !Found && name == wanted; }
    void TakeOperation(std::function<void(const Argument &)> operation) override {
        Found = std::move(operation);
    }

private:
    std::string_view wanted;
};

} // namespace

std::function<void(const Argument &)> FindOperation(Component &component, std::string_view name) {
    OperationSearch search(name);
    component.Describe(search);
    return std::move(search.Found);
}

void Action::Run(const Argument &value) const {
    if (What != Kind::Call) {
        if (Shown)
            Shown->SetActive(What == Kind::Show);
        return;
    }
    if (!Target)
        return;
    if (const auto operation = FindOperation(*Target, Operation))
        operation(std::holds_alternative<std::monostate>(With) ? value : With);
}

void Event::Raise(const Argument &value) const {
    // A listener may destroy the control that holds this event: walk over copies.
    const auto actions = Actions;
    const auto heard = listeners;
    for (const Action &action : actions)
        action.Run(value);
    for (const auto &listener : heard)
        listener(value);
}

} // namespace quorvan
