namespace Screens.Home;

/// <summary>Shows some currencies only once the tribe has the building that uses them.</summary>
public sealed partial class CurrencyUICtrl
{
    private const float AnnouncementDelaySeconds = 0.2f;

    private void ShowUnlockedCounters()
    {
        Show(ForgeParent, Building.Forge);
        Show(TalentParent, Building.TalentAltar);
        Show(PetFoodParent, Building.PetHouse);

        static void Show(SceneObject entry, int building) => entry.Transform.Parent!.SceneObject.SetActive(IsBuilt(building));
    }

    private static bool IsBuilt(int type) => Save.GetBuildData(type).Level > 0;

    /// <summary>Announces the currency that a new building brings.</summary>
    private void AnnounceCurrency(int buildType)
    {
        (string Name, SceneObject Entry)? unlocked = buildType switch
        {
            Building.PetHouse => ("兽粮", PetFoodParent),
            Building.TalentAltar => ("天赋石", TalentParent),
            Building.Forge => ("锻造石", ForgeParent),
            _ => null,
        };
        if (unlocked is not { } counter)
            return;
        unlockEffect.PlayUIEffect(UnlockEffect, counter.Entry.Transform);
        StartBuildingGuide(buildType, Text(counter.Name));
    }

    /// <summary>Opens the window about the building's currency, from which the guide to the building goes on.</summary>
    private void StartBuildingGuide(int buildType, string currency)
    {
        ShowUnlockedCounters();
        WindowUI.ShowMask(true);
        Save.SetTribeGuideIdx(buildType);
        Tweens.After(AnnouncementDelaySeconds, () =>
        {
            WindowUI.ShowMask(false);
            WindowUI.ShowWindow(WindowID.WindowID_CurrencyLock, new CurrencyLockProxy(new() { mBuildType = buildType }));
            NameCurrency(currency);
        });
    }

    /// <summary>Says what the new currency is called.</summary>
    private static void NameCurrency(string currency)
    {
        var texts = LanguageManager.Instance;
        var title = Text("开启新货币：");
        TipsUIManager.Instance.Show(texts.IsNeedRightToLeft ? currency + texts.WordGap + title : title + texts.WordGap + currency);
    }
}
