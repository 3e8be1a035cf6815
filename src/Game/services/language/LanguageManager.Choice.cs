using Engine.Ui;
using Game.App;
using Game.Core;

namespace Game.Services;

/// <summary>The languages that the player can choose, and the one that the game begins with.</summary>
public sealed partial class LanguageManager
{
    private static readonly (string Code, string Name)[] allLanguages =
    [
        ("CN_s", "简体中文"), ("CN_t", "繁體中文"), ("EN", "English"), ("FR", "Français"), ("DE", "Deutsch"), ("ID_ID", "Bahasa Indonesia"),
        ("JP", "日本語"), ("KR", "한국어"), ("PT_BR", "Português"), ("RU", "русский"),
        ("ES_ES", "Español"), ("THAI", "ไทย"), ("UAE", "اللغة العربية"),
    ];

    private static readonly string[] operatorCodes = ["EN", "FR", "DE", "PT_BR", "ES_ES", "CN_s"];
    private static readonly string[] ownCodes = ["EN", "CN_s"];

    /// <summary>The languages that this build offers, by the name of their texts and in their own words.</summary>
    public static IReadOnlyList<(string Code, string Name)> languagedic
    {
        get
        {
            if (GameConfig.IsShowAllLang)
                return allLanguages;
            var codes = GameConfig.IsOperation_Ostrel ? operatorCodes : ownCodes;
            return Array.ConvertAll(codes, code => Array.Find(allLanguages, language => language.Code == code));
        }
    }

    /// <summary>The name of a language in its own words. For a language that this build does not offer it is "English".</summary>
    public static string GetLanguageName(string code)
    {
        var english = Array.Find(allLanguages, static language => language.Code == "EN");
        var name = languagedic.FirstOrDefault(language => language.Code == code, english).Name;
        return code == "UAE" ? ArabicTexts.Shape(name) : name;
    }

    /// <summary>Changes to a language by the name of its texts, such as "EN".</summary>
    public void ChangeLanguage(string code)
    {
        var id = LanguageIds.FromColumn(code);
        if (id >= 0)
            SetLanguage(id, "language");
    }

    /// <summary>Tells the host program which language is chosen. It knows only three of them.</summary>
    public void SwitchLanguare()
    {
        var hostLanguage = CurrentLanguage switch
        {
            LanguageIds.Chinese => "1",
            LanguageIds.English => "2",
            LanguageIds.ChineseTraditional => "3",
            _ => null,
        };
        if (hostLanguage is not null)
            Sdk.SdkManager.Instance.GameCall("SwitchLanguare", ("lang_id", hostLanguage));
    }

    private static int DefaultLanguage()
    {
        var device = Singletons.Get<Device>();
        var deviceLanguage = LanguageIds.FromSystemCode(device.Language);
        if (GameConfig.IsOperation_Ostrel)
        {
            var isOffered = deviceLanguage is LanguageIds.French or LanguageIds.German
                or LanguageIds.Portuguese or LanguageIds.Spanish or LanguageIds.Chinese;
            return isOffered ? deviceLanguage : LanguageIds.English;
        }

        if (!GameConfig.IsShowAllLang)
            return LanguageIds.ChineseSimplified;
        if (deviceLanguage == LanguageIds.Chinese && device.Region is "TW" or "HK" or "MO")
            return LanguageIds.ChineseTraditional;
        return deviceLanguage >= 0 ? deviceLanguage : LanguageIds.English;
    }

    private void SetLanguage(int id, string chosenBy)
    {
        CurrentLanguage = id;
        Debug.Log($"change {chosenBy} -> {LanguageIds.NameOf(id)}");
        PlayerPrefsEncrypt.SetInt(SettingKey, id);
        SwitchLanguare();
        Singletons.Get<ViewTexts>().Refresh();
        Notice.Send(NotifyConst.PUB_LANGUAGE_UPDATE);
        BoardUIManager.Instance.ChangLanguage();
    }
}
