#include "interface/Layout.h"

#include "interface/Canvas.h"
#include "interface/Element.h"
#include "interface/ScrollView.h"
#include "interface/Stack.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace quorvan {

namespace {

// The children that a stack lays out, with the sizes they ask for.
struct Row {
    SceneObject *Object;
    const LayoutRect *Rect;
    Vector2 Size;
};

std::vector<Row> Rows(const SceneObject &object, float width) {
    std::vector<Row> rows;
    for (SceneObject *child : object.Children())
        if (const LayoutRect *rect = child->IsShown() ? child->Get<LayoutRect>() : nullptr)
            rows.push_back({child, rect, Layout::Measure(*child, width)});
    return rows;
}

float ColumnWidth(const Stack &stack, float inner) {
    return (inner - stack.Spacing * static_cast<float>(stack.Columns - 1)) /
           static_cast<float>(stack.Columns);
}

bool GoesDown(const Stack &stack, float inner) {
    return stack.Towards == Stack::Direction::Down || (inner > 0 && inner < stack.DownBelow);
}

// Gives the spare room to the children that grow. In a row a text may then need more lines.
void ShareRoom(std::vector<Row> &rows, const Stack &stack, float room, bool down) {
    float spare = room - stack.Spacing * std::max(0.0f, static_cast<float>(rows.size()) - 1), grow = 0;
    for (const Row &row : rows) {
        spare -= down ? row.Size.y : row.Size.x;
        grow += row.Rect->Grow;
    }
    for (Row &row : rows) {
        if (row.Rect->Grow <= 0)
            continue;
        float &length = down ? row.Size.y : row.Size.x;
        const float share = spare * row.Rect->Grow / grow;
        length = std::max(0.0f, length + share);
        if (!down && share < 0 && length > 0)
            row.Size.y = Layout::Measure(*row.Object, length).y;
    }
}

Vector2 MeasureStack(const SceneObject &object, const Stack &stack, float width) {
    const float sides = stack.Padding[0] + stack.Padding[2], ends = stack.Padding[1] + stack.Padding[3];
    const float inner = width > 0 ? width - sides : 0;
    if (stack.Columns > 1) {
        const std::vector<Row> cells = Rows(object, inner > 0 ? ColumnWidth(stack, inner) : 0);
        Vector2 cell;
        for (const Row &row : cells)
            cell = {std::max(cell.x, row.Size.x), std::max(cell.y, row.Size.y)};
        const float lines = std::ceil(static_cast<float>(cells.size()) / static_cast<float>(stack.Columns));
        return {cell.x * static_cast<float>(stack.Columns) + sides,
                lines * cell.y + std::max(0.0f, lines - 1) * stack.Spacing + ends};
    }
    const bool down = GoesDown(stack, inner);
    float along = 0, across = 0;
    std::vector<Row> rows = Rows(object, down ? inner : 0);
    if (!down && inner > 0)
        ShareRoom(rows, stack, inner, down);
    for (const Row &row : rows) {
        along += down ? row.Size.y : row.Size.x;
        across = std::max(across, down ? row.Size.x : row.Size.y);
    }
    along += stack.Spacing * std::max(0.0f, static_cast<float>(rows.size()) - 1);
    return down ? Vector2{across + sides, along + ends} : Vector2{along + sides, across + ends};
}

void ArrangeGrid(const std::vector<Row> &rows, const Stack &stack, const Rect &inner) {
    const float width = ColumnWidth(stack, inner.width);
    float height = 0;
    for (const Row &row : rows)
        height = std::max(height, row.Size.y);
    for (std::size_t i = 0; i < rows.size(); ++i) {
        const float column = static_cast<float>(i % static_cast<std::size_t>(stack.Columns));
        const float line = static_cast<float>(i / static_cast<std::size_t>(stack.Columns));
        Layout::Arrange(*rows[i].Object,
                        {inner.x + column * (width + stack.Spacing),
                         inner.y + inner.height - (line + 1) * height - line * stack.Spacing, width, height});
    }
}

void ArrangeStack(SceneObject &object, const Stack &stack, const Rect &area) {
    const Rect inner{area.x + stack.Padding[0], area.y + stack.Padding[1],
                     area.width - stack.Padding[0] - stack.Padding[2],
                     area.height - stack.Padding[1] - stack.Padding[3]};
    const bool down = GoesDown(stack, inner.width);
    std::vector<Row> rows = Rows(object, stack.Columns > 1 ? ColumnWidth(stack, inner.width)
                                         : down            ? inner.width
                                                           : 0);
    if (stack.Columns > 1)
        return ArrangeGrid(rows, stack, inner);

    ShareRoom(rows, stack, down ? inner.height : inner.width, down);
    float at = down ? inner.y + inner.height : inner.x;
    for (const Row &row : rows) {
        const float length = down ? row.Size.y : row.Size.x;
        const float room = down ? inner.width : inner.height;
        const float breadth = stack.Stretch ? room : std::min(room, down ? row.Size.x : row.Size.y);
        const float indent = (room - breadth) * stack.Align;
        if (down)
            Layout::Arrange(*row.Object, {inner.x + indent, at - length, breadth, length});
        else
            Layout::Arrange(*row.Object, {at, inner.y + room - breadth - indent, length, breadth});
        at += (down ? -1.0f : 1.0f) * (length + stack.Spacing);
    }
}

} // namespace

Vector2 Layout::Measure(const SceneObject &object, float width) {
    const LayoutRect *rect = object.Get<LayoutRect>();
    Vector2 wanted = rect ? rect->Size() : Vector2{};
    if (wanted.x > 0 && wanted.y > 0)
        return wanted;
    const float room = wanted.x > 0 ? wanted.x : width;
    Vector2 content;
    if (const Stack *stack = object.Get<Stack>()) {
        content = MeasureStack(object, *stack, room);
    } else if (const ScrollView *scroll = object.Get<ScrollView>()) {
        if (scroll->MaxHeight > 0 && scroll->Content())
            content = Measure(*scroll->Content(), room);
        content.y = std::min(content.y, scroll->MaxHeight);
    } else {
        for (const Element *element : object.GetAll<Element>()) {
            const Vector2 natural = element->NaturalSize(room);
            content = {std::max(content.x, natural.x), std::max(content.y, natural.y)};
        }
        // A plain frame is as large as its largest child with the margins around it.
        for (const SceneObject *child : object.Children()) {
            const LayoutRect *inner = child->IsShown() ? child->Get<LayoutRect>() : nullptr;
            if (!inner || inner->AnchorMin().y != 0 || inner->AnchorMax().y != 1)
                continue;
            const Vector2 margin = inner->OffsetMin() - inner->OffsetMax();
            const Vector2 size = Measure(*child, room > 0 ? room - margin.x : 0) + margin;
            content = {std::max(content.x, size.x), std::max(content.y, size.y)};
        }
    }
    return {wanted.x > 0 ? wanted.x : content.x, wanted.y > 0 ? wanted.y : content.y};
}

Rect Layout::AnchoredArea(const LayoutRect &rect, const SceneObject &object, const Rect &parent) {
    const float left = parent.x + parent.width * rect.anchorMin.x + rect.offsetMin.x;
    const float right = parent.x + parent.width * rect.anchorMax.x + rect.offsetMax.x;
    const float bottom = parent.y + parent.height * rect.anchorMin.y + rect.offsetMin.y;
    const float top = parent.y + parent.height * rect.anchorMax.y + rect.offsetMax.y;
    Rect area{left, bottom, right - left, top - bottom};
    if (rect.MaxWidth > 0 && area.width > rect.MaxWidth) {
        area.x += (area.width - rect.MaxWidth) / 2;
        area.width = rect.MaxWidth;
    }
    if (!rect.FitWidth && !rect.FitHeight)
        return area;
    const Vector2 wanted = Measure(object, rect.FitWidth ? 0 : area.width);
    if (rect.FitWidth) {
        area.x += (area.width - wanted.x) * rect.pivot.x;
        area.width = wanted.x;
    }
    if (rect.FitHeight) {
        const float height = rect.InSafeArea ? std::min(wanted.y, parent.height) : wanted.y;
        area.y += (area.height - height) * rect.pivot.y;
        area.height = height;
    }
    return area;
}

void Layout::Arrange(SceneObject &object, const Rect &area) {
    if (LayoutRect *rect = object.Get<LayoutRect>())
        rect->area = area;
    ScrollView *scroll = object.Get<ScrollView>();
    if (scroll)
        scroll->ArrangeContent(area);
    if (const Stack *stack = object.Get<Stack>())
        return ArrangeStack(object, *stack, area);
    ArrangeChildren(object, area, scroll ? scroll->Content() : nullptr);
}

void Layout::ArrangeChildren(SceneObject &object, const Rect &area, const SceneObject *scrolled) {
    for (SceneObject *child : object.Children()) {
        if (!child->IsShown() || child == scrolled)
            continue;
        const LayoutRect *rect = child->Get<LayoutRect>();
        Arrange(*child,
                rect ? AnchoredArea(*rect, *child, rect->InSafeArea ? area.Clipped(safeArea) : area) : area);
    }
}

void Layout::UpdateAll(const Scene &scene) {
    for (Canvas *canvas : scene.Canvases())
        canvas->Update(Window::Size());
}

} // namespace quorvan
