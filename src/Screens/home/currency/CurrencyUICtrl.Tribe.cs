namespace Screens.Home;

/// <summary>Some currencies come with a building of the tribe.</summary>
public sealed partial class CurrencyUICtrl
{
    private void CheckUnlock()
    {
        Show(ForgeParent, Building.Forge);
        Show(TalentParent, Building.TalentAltar);
        Show(PetFoodParent, Building.PetHouse);

        static void Show(SceneObject entry, int building) => entry.Transform.Parent!.SceneObject.SetActive(IsUnlockBuild(building));
    }

    private static bool IsUnlockBuild(int type) => Save.GetBuildData(type).Level > 0;

    /// <summary>The building stands: its currency comes with a little ceremony.</summary>
    private void CheckTribe(int mBuildType)
    {
        (string Name, SceneObject Entry)? news = mBuildType switch
        {
            Building.PetHouse => ("兽粮", PetFoodParent),
            Building.TalentAltar => ("天赋石", TalentParent),
            Building.Forge => ("锻造石", ForgeParent),
            _ => null,
        };
        if (news is not var (name, entry))
            return;
        CurrUnLockEffect.PlayUIEffect(UnlockEffect, entry.Transform);
        TryGuideTribe(mBuildType);
        var texts = LanguageManager.Instance;
        var (title, currency) = (Text("开启新货币："), Text(name));
        TipsUIManager.Instance.Show(texts.IsNeedRightToLeft ? currency + texts.WordGap + title : title + texts.WordGap + currency);
    }

    /// <summary>The lesson of the building goes on from the window that welcomes its currency.</summary>
    private void TryGuideTribe(int mBuildType)
    {
        CheckUnlock();
        WindowUI.ShowMask(true);
        Save.SetTribeGuideIdx(mBuildType);
        Tweens.After(0.2f, () =>
        {
            WindowUI.ShowMask(false);
            WindowUI.ShowWindow(WindowID.WindowID_CurrencyLock, new CurrencyLockProxy(new() { mBuildType = mBuildType }));
        });
    }
}
