#include "ui/search_view.h"

#include "app/app.h"
#include "app/components.h"
#include "online/commands.h"

SearchView::SearchView(App& app) : Presenter(app)
{
    OnAdded<CancelMatchMakingButton>(app.core, [this](const CancelMatchMakingButton& button) {
        canCancel = button.value == SwitchEnum::On;
        Q_EMIT changed();
    });
}

void SearchView::cancel() { CancelSearch(app); }
