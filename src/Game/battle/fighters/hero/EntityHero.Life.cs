using Game.App;
using Game.Core;
using Game.Net;
using Game.Services;
using Game.Ui;

namespace Game.Battle;

/// <summary>Death, the offer to go on, and the end of the run.</summary>
public partial class EntityHero
{
    private const int LastBeginnerLevel = 3;
    private const int FallSound = 5000004;
    private const int RebornGuardBuff = 9018;
    private const WindowID RebornWindow = WindowID.WindowID_BattleReborn;
    private const WindowID FashionWindow = WindowID.WindowID_XuanZeShiZhuangUI;
    private const float SecondsToFall = 0.5f;
    private const float SecondsToOffer = 1.5f;

    /// <summary>The places in the player's custom data that count defeats, by mode.</summary>
    private static readonly int[][] defeatSlots =
    [
        [PlayerSlot.Defeats, PlayerSlot.DefeatsSinceHelp], [PlayerSlot.HeroDefeats, PlayerSlot.DefeatsSinceHelp],
        [PlayerSlot.RealmDefeats],
    ];

    /// <summary>Nobody steers him while he lies there, even if a window closes that had taken the stick, too.</summary>
    private readonly JoyHold stick = new();

    /// <summary>Whether loot flew to the hero when he fell. In a fight it lies where it is.</summary>
    private bool couldAbsorb;

    private static bool CanChooseFashion => Save.IsShowSelectFashion(needNum: 1);

    private static bool IsSeason => Save.IsSeaSonModel(Save.IsHeroMode());

    public override void DeadCallBack()
    {
        m_AniCtrl?.SendEvent(AnimationCtrlBase.Dead, force: false, playSound: true);
        After(SecondsToOffer, OfferReborn);
    }

    /// <summary>Stops the hero and the room at the moment when he dies.</summary>
    public void Reborn_Dead()
    {
        MatchDefenceTimeSocketCtrl.Instance.Send(MatchMessageType.eDead, arg: 0);
        couldAbsorb |= canAbsorb;
        SetAbsorb(false);
        ShowHP(false);
        m_Body?.ShowEffects(false);
        Save.Resumption.NoteDefeat(canChooseLater: IsSeason && CanChooseFashion);
        m_AniCtrl?.SendEvent(AnimationCtrlBase.Dead, force: false, playSound: true);
        mAction.ActionClear();
        mAction.AddActionWaitDelegate(SecondsToFall, FellGround);
        m_AniCtrl?.DeadDown();
        stick.Hold();
        SoundManager.Instance?.StopWalk();
        FootDirection.SetActiveSelf(false);
        GameLogic.Release.Mode?.PlayerDead();
        m_MoveCtrl?.ResetRigidBody();
    }

    public void FellGround() => SoundManager.Instance?.PlayAtPos(FallSound, position);

    public void DoReborn(bool isFree)
    {
        if (isFree || Run.GetCanReborn())
            DoRebornInternal(isFree);
        else
            Reborn_DeadEnd();
    }

    public void DoRebornInternal(bool isFree)
    {
        MatchDefenceTimeSocketCtrl.Instance.Send(MatchMessageType.eReborn, arg: 0);
        if (!isFree)
            Run.UseReborn();
        FootDirection.SetActiveSelf(true);
        stick.Free();
        SoundManager.Instance?.PlayWalk();
        m_EntityData.ChangeHP(entity: null, m_EntityData.MaxHP);
        m_AniCtrl?.Reborn();
        m_MoveCtrl?.OnMoveEnd();
        m_AttackCtrl?.Reset();
        ShowHP(true);
        m_Body?.ShowEffects(true);
        // The hero lost both when it died. The room may have been won since.
        SetAbsorb(couldAbsorb || canAbsorb);
        couldAbsorb = false;
        // Who fell while he was out of reach, as below a trapdoor, has his body back already.
        if (!GetColliderEnable())
            SetCollider(true);
        GameLogic.SendBuff(this, this, RebornGuardBuff);
        GameLogic.Release.MapCreatorCtrl?.DoHeroReborn();
        m_AttackCtrl?.ReLoadBullet = false;
        if (Save.BattleIn is { } record)
        {
            record.NeedReborn = false;
            record.Refresh();
        }

        Save.BattleIn?.SetHaveBattle(true);
    }

    /// <summary>Ends a lost run.</summary>
    public void Reborn_DeadEnd()
    {
        Save.Reports.ReportStageEnd(isWin: false, Save.BattleIn?.RoomID ?? 0,
            GameLogic.Release.MapCreatorCtrl?.mTransfer?.isInitMap == true, isWinEnd: false);
        EndWithoutReborn();
        Debug.Log("Reborn_DeadEnd Reborn_DeadEnd");
        Notice.Send(NotifyConst.BATTLE_GAMEOVER);
        SetHeroFirstDead();
        foreach (var slot in defeatSlots.ElementAtOrDefault(Save.IsHeroMode()) ?? [])
            Save.SetCustomData(slot, Math.Max(Save.CustomData[slot], 0) + 1);
    }

    /// <summary>Notes the player's first defeat that is no longer that of a beginner.</summary>
    public void SetHeroFirstDead()
    {
        if (Save.GetLevel() > LastBeginnerLevel && Save.GetHeroFirstDead() < 1)
            Save.SetHeroFirstDead(1);
    }

    /// <summary>Offers another life if there is one, and ends the run otherwise. Nobody pays for a battle that is decided.</summary>
    private void OfferReborn()
    {
        if (Run.GetMode() == GameMode.eMatchDefenceTime)
        {
            Notice.Send(NotifyConst.MatchDefenceTime.MatchDefenceTime_me_dead);
            return;
        }

        if (!GetIsDead() || WindowUI.IsWindowOpened(WindowID.WindowID_GameOver))
            return;
        if (Run.Outcome == Outcome.Won)
        {
            TipsUIManager.Instance.ShowByTID("胜者起身");
            DoReborn(isFree: true);
            return;
        }

        // On the practice ground a new try is free, so nobody pays for getting up.
        if (Run.Outcome == Outcome.Lost || Run.IsTraining() || !Run.GetCanReborn())
        {
            Reborn_Dead();
            Reborn_DeadEnd();
            return;
        }

        // In a season the player chooses the fashion in which the hero comes back.
        var canOffer = !IsSeason || CanChooseFashion;
        if (!canOffer || !WindowUI.ShowWindow(IsSeason ? FashionWindow : RebornWindow))
            Reborn_DeadEnd();
    }
}
