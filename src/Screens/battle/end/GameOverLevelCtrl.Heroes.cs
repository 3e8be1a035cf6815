using ClientLogic.GameCommon;
using Screens.Equipment;

namespace Screens.Battle;

/// <summary>Shows the hero as he looked in the battle, glad or sad. A new record is celebrated before the result.</summary>
public sealed partial class GameOverLevelCtrl
{
    private const int GladEffect = 10008131, SadEffect = 10008132, NewRecordEffect = 10008072;
    private const int EndPose = 1;

    [View] private CharUIHeroCtrl mHeroCtrl = null!, mHeroCtrl2 = null!;
    [View] private SceneObject BgImage = null!, NewRecordPanel = null!, EffectTran2 = null!;
    [View] private Label NewRecordText = null!, NewRecordTime = null!, RecordCloseText = null!;
    [View] private ButtonCtrl RecordCloseBtn = null!, RecordBgCloseBtn = null!;

    private readonly EffectLoader heroEffect = new(), recordEffect = new();
    private int outfitID = -1, outfitBody;

    private void ReadOutfit(LocalSave.BattleInBase? run)
    {
        outfitID = run?.SelfCurWearFashionID ?? -1;
        outfitBody = run?.SelfCurWearFashionCharIndex ?? 0;
    }

    private void ShowRecordOrOutcome()
    {
        var isRecord = Activity is null && Mode == STATION_TYPE.NORMAL && Save.ShowNewRecord && BestSeconds > 0;
        ShowRecord(isRecord);
        if (!isRecord)
        {
            ShowOutcome();
            return;
        }

        NewRecordTime.Text = LabelWithTime("本次冒险耗时：", BestSeconds);
        ShowHero(mHeroCtrl2, isGlad: true);
        recordEffect.PlayUIEffect(NewRecordEffect, EffectTran2.Transform);
        SoundManager.Instance?.PlayUI(Sounds.Record);
    }

    /// <summary>Shows or hides the record, which covers the result. While it is shown, the back key closes only the record.</summary>
    private void ShowRecord(bool isShown)
    {
        NewRecordPanel.SetActive(isShown);
        BgImage.SetActive(!isShown);
        RemoveEscapeAction(ClosePanelAction);
        ClosePanelAction = isShown ? CloseRecord : Button_Close.onClick;
        AddEscapeAction(ClosePanelAction);
    }

    private void CloseRecord()
    {
        ShowRecord(false);
        mHeroCtrl2.Show(false);
        ShowOutcome();
    }

    private void ShowOutcome()
    {
        ShowHero(mHeroCtrl, IsWin);
        DropRewards();
        SoundManager.Instance?.PlayUI(IsWin ? Sounds.Victory : Sounds.Defeat);
    }

    private void ShowHero(CharUIHeroCtrl hero, bool isGlad)
    {
        hero.SetShowType(EndPose, isGlad ? 1 : 0, _ => heroEffect.PlayUIEffect(isGlad ? GladEffect : SadEffect, hero.Transform));
        hero.InitWeapon(Save.Equipment().WeaponModel, Save.Equipment().WeaponKind);
        hero.InitCloth(WornModel(), wingID: -1, isOther: false);
        hero.Show(true);
    }

    private void HideHeroes()
    {
        heroEffect.StopLoad();
        recordEffect.StopLoad();
        mHeroCtrl.Show(false);
        mHeroCtrl2.Show(false);
    }

    /// <summary>
    /// The model of the outfit that the hero wore in this run; empty for his usual look. He may wear another one by now.
    /// </summary>
    private string WornModel()
    {
        if (Save.CustomData[PlayerSlot.ShownLook] != 0 || outfitID == -1)
            return Save.Wardrobe.ModelOf(isOther: false);
        var body = outfitBody == byte.MaxValue ? 0 : outfitBody; // byte.MaxValue: the player has chosen none
        var character = Tables.Fashion_fashion.GetBeanById(outfitID)?.CharID?.ElementAtOrDefault(body) ?? 0;
        return character > 0 ? Tables.Character_Char.GetBeanById(character)?.ModelID ?? "" : "";
    }
}
