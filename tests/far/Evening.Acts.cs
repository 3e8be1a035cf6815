using Battles;
using ClientLogic.GameCommon;
using Com.Main;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Presses;
using static Game.Ui.WindowID;

namespace Far;

/// <summary>What he does when he sees what is on the screen.</summary>
public sealed partial class Evening
{
    /// <summary>Of so many seconds in a fight the hero falls in one, and in one all monsters do.</summary>
    private const int SecondsPerFall = 60, SecondsPerVictory = 10;

    /// <summary>Seconds until the server has answered even to what the game asks because of an answer.</summary>
    private const int LongestAnswer = 8;

    private static readonly WindowID[] revivalWindows = [WindowID_BattleReborn, WindowID_XuanZeShiZhuangUI];

    private static readonly string[] revivals = ["GoldReBornBtn", "ItemReBornBtn", "Button_Adv"];

    private EntityHero? invincible;

    /// <summary>Who has fallen last. He can have got up and fallen again meanwhile.</summary>
    private EntityHero? fallen;

    /// <summary>For how long he has seen more finds than he got.</summary>
    private int secondsTooRich;

    /// <summary>How many lives were paid for when he began to pay for another one; -1 while he has all that he has paid for.</summary>
    private int livesBefore = -1;

    private bool CanPressAbout => WindowUI.IsWindowOpened(WindowID_Main) && game.Me is not null;

    private static bool IsLeaving => WindowUI.IsWindowOpened(WindowID_GameOver);

    private void Act()
    {
        if (AppFacade.getInstance().PanelMgr?.UpdateTips is { isRender: true } question)
            question.m_YES_Btn.onClick!();
        else if (WindowUI.IsWindowOpened(WindowID_Account))
            LogIn();
        else if (WindowUI.IsWindowOpened(WindowID_CreateName) && !WindowUI.IsWindowOpened(WindowID_NetDoing))
            FarGame.Do("type Name_InputField Acorn\nrun 0.2\nclick TrueButton");
        else if (WindowUI.IsWindowOpened(WindowID_CheckBattleIn))
            FarGame.Do("click CheckBattleIn/Button_Sure");
        else if (GameLogic.InGame)
            ActInBattle();
        else if (LocalSave.Instance.IsGuideNow && CanPressAbout && !waits.Any(WindowUI.IsWindowOpened))
            PressAbout();
        else if (WindowUI.IsWindowOpened(WindowID_Main) && !IsAtHome)
            FarGame.Do("run 1\nback");
    }

    private static void LogIn()
    {
        if (WindowUI.IsWindowOpened(WindowID_PopWindow)) // why he was thrown out
            FarGame.Do("click PopWindow/Button_Sure");
        if (WindowUI.GetView(WindowID_Account)?.FindDeep("AgreementCheckImg") is { ActiveSelf: false })
            FarGame.Do("click AgreementBtn");
        FarGame.Do("click enterGameButton");
    }

    /// <summary>Who speaks is heard, and what the hand points at is pressed. Else it is whatever catches his eye.</summary>
    private void PressAbout()
    {
        if (!CanPressAbout)
        {
            Act();
            return;
        }

        var control = Sight.Parts<ButtonCtrl>(WindowID_GuideChat).FirstOrDefault()
            ?? (LocalSave.Instance.IsGuideNow ? presser.Pointed() : null)
            ?? (HastyPlayer.FindHomeControls() is { Count: > 0 } controls ? luck.Draw(controls) : null);
        if (control is null)
        {
            BackKey.Instance.Press();
            return;
        }

        diary.Add(Presser.NameOf(control));
        presser.Act(control);
    }

    private void ActInBattle()
    {
        CountLives();
        CountFinds();
        var isTooLong = seconds > leaveTime;
        if (WindowUI.IsWindowOpened(WindowID_LevelUp) && IsLeaving)
            FarGame.Do("click LevelUp/mCloseCtrl");
        else if (IsLeaving || isTooLong || WindowUI.IsWindowOpened(WindowID_BabyTalent))
            FarGame.Do(Array.Find(Campaign.WaysHome, Campaign.IsOffered) is { } button ? $"click {button}" : "bot 1");
        else if (WindowUI.IsWindowOpened(WindowID_Pause))
            FarGame.Do("click Button_Continue");
        else if (revivalWindows.Any(WindowUI.IsWindowOpened))
            GetUp();
        else if (GameLogic.Self is { } hero)
            Fight(hero);
    }

    private void Fight(EntityHero hero)
    {
        hero.m_EntityData.ExcuteAttributes("Attack% + 900");
        if (hero != invincible)
            hero.m_EntityData.Modify_Invincible(true);
        invincible = hero;
        if (luck.Draw(SecondsPerVictory) == 0)
            GameLogic.Release.Entity.KillAllMonster();
        if (hasTroubles && livesBefore < 0 && luck.Draw(SecondsPerFall) == 0)
            Fall(hero);
        else if (Presser.Front != WindowID_Battle && luck.Draw(2) == 0 && FindOffers() is { Count: > 0 } offers)
            Take(luck.Draw(offers));
        else
            FarGame.Do("bot 1");
    }

    /// <summary>What is offered in the window in front, as by a trader or a god.</summary>
    private static List<ButtonCtrl> FindOffers() =>
        Sight.Parts<ButtonCtrl>(Presser.Front).FindAll(static button => button.onClick is not null && Presser.IsFree(button));

    private void Take(ButtonCtrl offer)
    {
        diary.Add(Presser.NameOf(offer));
        presser.Act(offer);
    }

    private void Fall(EntityHero hero)
    {
        diary.Add("falls");
        invincible = null;
        hero.m_EntityData.Modify_Invincible(false);
        hero.OnReduceHP(null, -2 * hero.m_EntityData.MaxHP);
    }

    /// <summary>Pays for his life, and presses on before he has it.</summary>
    private void GetUp()
    {
        for (var presses = 1 + luck.Draw(3); presses > 0; presses--)
            if (luck.Draw(revivals) is var revival && Campaign.IsOffered(revival))
            {
                diary.Add(revival);
                if ((livesBefore < 0 || GameLogic.Self != fallen) && game.Me is { Run: var run })
                    livesBefore = run.PayReviveCount + run.ItemReviveCount;
                fallen = GameLogic.Self;
                FarGame.Do($"click {revival}\nrun 0.{luck.Draw(10)}");
            }
    }

    /// <summary>What the result will show has also come.</summary>
    private void CountFinds()
    {
        var isInChapters = LocalSave.IsInBattle && GameLogic.Hold.BattleData.isEnterSourceMain();
        if (!isInChapters || game.Line.IsDown || game.Me is not { Memory.RunGold: var given }
            || LocalSave.Instance.BattleIn is not { Outbox.Count: 0 } run)
            return;
        var shown = run.RewardDataDict.GetValueOrDefault(Currency.Gold)?.count ?? 0;
        secondsTooRich = shown > given ? secondsTooRich + 1 : 0;
        if (secondsTooRich == LongestAnswer)
            Note($"he has found {shown} gold, and got {given}");
    }

    private void CountLives()
    {
        var isAlive = GameLogic.Self?.GetIsDead() == false && !revivalWindows.Any(WindowUI.IsWindowOpened);
        if (livesBefore < 0 || !isAlive || game.Line.IsDown || game.Me is not { Run: var run })
            return;
        var paid = run.PayReviveCount + run.ItemReviveCount - livesBefore;
        if (paid != 1)
            Note($"he gets up once, and pays {paid} times");
        livesBefore = -1;
    }
}
