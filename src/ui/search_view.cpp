#include "ui/search_view.h"

#include "app/app.h"
#include "app/components.h"
#include "board/input.h"

SearchView::SearchView(App& app)
    : app(app), subscription(app.core.OnAdded<CancelMatchMakingButton>([this](const CancelMatchMakingButton& button) {
          canCancel = button.value == SwitchEnum::On;
          Q_EMIT changed();
      }))
{
}

void SearchView::cancel() { InputService(app).CancelMatchMaking(); }
