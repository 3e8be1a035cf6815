using Game.App;

namespace Screens.Home;

/// <summary>What single buildings have on the map: the temple's daily story, the store of the chief's hut, the workshop's sign.</summary>
public sealed partial class TribeItemCtrl
{
    private const int StoreSwitchRow = 10067;
    private const int StoreEffect = 10009035, WorkshopEffect = 10008271, SignEffect = 10008272;

    [View] private ButtonCtrl SignBtn = null!, CangKuBtn = null!;
    [View] private Label SignText = null!, CangKuBtnText = null!;
    [View] private SceneObject GongJiangIcon = null!;

    private readonly EffectLoader storeLight = new(), workshopLight = new(), signLight = new() { IsBehind = true };

    private void InitServices()
    {
        SignBtn.onClick = static () => WindowUI.ShowWindow(WindowID.WindowID_GodMusicPanel);
        CangKuBtn.onClick = static () => WindowUI.ShowWindow(WindowID.WindowID_CangKuUI);
    }

    private void ShowServices()
    {
        ShowSignButton();
        ShowStoreButton();
        var isWorkshop = mBuildType == Building.Workshop && canBeBuilt && GetItemUnLock();
        GongJiangIcon.SetActive(isWorkshop);
        workshopLight.Show(isWorkshop, WorkshopEffect, StageIcon.Transform);
        signLight.Show(isWorkshop, SignEffect, GongJiangIcon.Transform);
    }

    private void ShowSignButton() => SignBtn.SceneObject.SetActive(mBuildType == Building.MusicTemple && GetItemUnLock()
        && Save.Music.NextStory(Save.RunData.MusicData.CurMusicID) is not null && Save.Music.HasStory);

    private void ShowStoreButton()
    {
        var isOpen = mBuildType == Building.ChiefsHut && GameConfig.GetValue<int>(StoreSwitchRow) == 1;
        CangKuBtn.SceneObject.SetActive(isOpen);
        storeLight.Show(isOpen, StoreEffect, CangKuBtn.Transform);
    }

    private void StopEffects()
    {
        foreach (var effect in (ReadOnlySpan<EffectLoader>)
        [
            storeLight, workshopLight, signLight, fullLight, buildLight, lineLight, stageLight, eveLight,
        ])
            effect.StopLoad();
    }
}
