using Moonforge.Content;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>The languages of the game. Another one takes a restart.</summary>
public sealed class LanguageSelectDialog : BaseCellLayoutDialog<LanguageSelectCellLayout, LanguageSelectCell, LanguageSelectCell.CellData>
{
    public void Populate()
    {
        PopulateCells([.. LanguageTable.languages.Select(language => new LanguageSelectCell.CellData
        {
            language = language,
            clickListener = OnLanguageSelectCellClick,
        })]);
        RefreshSelectedCell();
    }

    public void RefreshSelectedCell()
    {
        foreach (var cell in GetCells() ?? [])
            cell.IsSelected(cell.data?.language == LanguageTable.currentLanguage);
    }

    public void OnLanguageSelectCellClick(LanguageSelectCell? cell)
    {
        if (cell?.data is not { } data)
            return;
        var texts = LocalizationManager.instance;
        DialogHelper.DisplayConfirmDialog(new()
        {
            titleText = texts.GetText("LanguageSelectDialogConfirmTitle"),
            messageText = texts.GetText("LanguageSelectDialogConfirmMsg", new Dictionary<string, string>
            {
                ["currentLanguage"] = texts.GetPrefixedText("Language_", LanguageTable.currentLanguage),
                ["newLanguage"] = texts.GetPrefixedText("Language_", data.language),
            }),
            cancelButtonVisible = true,
            acceptButtonCallback = () => ChangeLanguage(data.language),
        });
    }

    /// <summary>The texts in use stay as they are until the game begins again.</summary>
    private void ChangeLanguage(string language)
    {
        PlayerPrefsHelper.SetString(LanguageTable.LANGUAGE_KEY, language, saveImmediately: true);
        Close();
        SessionManager.instance.SaveAndRestartSession(forceDLCUpdate: false);
    }
}
