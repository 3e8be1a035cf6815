using Game.App;
using Game.Ui;
using static Game.Ui.WindowID;

namespace Game.Battle;

// Skills that change the gauge of wonder in the defence of the tribe, and the last skill that a full gauge brings

/// <summary>
/// The skill with which every defence begins. Hits of strong enemies fill the gauge, and when a boss has died the hero may give up a
/// skill of wonder.
/// </summary>
public sealed class SkillAlone9900000 : SkillAloneBase
{
    private const int CrownOfTroubleSkill = 9900099;
    private const int FullGauge = 100;
    private const float CheckDelaySeconds = 0.1f;

    private bool isBossDead;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    private bool IsWon => isBossDead && !Map.AreSkillsSafe && m_Entity.IsLastMonster();

    protected override void OnInstall()
    {
        On(fighter => ref fighter.OnHitted, (attacker, _, _) =>
        {
            if (attacker.Exists() && (attacker.IsBoos || attacker.IsElite))
                Map.AddWonderfulValue(GetInt("value"), showTip: false);
        });
        On(fighter => ref fighter.OnEntityWillDead, dead =>
        {
            isBossDead |= dead.Exists() && dead.IsBoos && !Map.AreSkillsSafe;
            if (IsWon)
                After(CheckDelaySeconds, ChooseSkillToGiveUp);
        });
    }

    /// <summary>Lets the player choose the skill to give up. If the hero has the last skill, it is always that one.</summary>
    private void ChooseSkillToGiveUp()
    {
        if (!IsWon)
            return;
        isBossDead = false;
        if (m_Entity.IsSkillActive(CrownOfTroubleSkill))
        {
            Map.RemoveWonderfulSkill(m_Entity, CrownOfTroubleSkill);
            Map.SubtractWonderfulValue(FullGauge);
        }
        else
        {
            WonderfulFightData.ShowInfo(NotifyConst.On_RemoveWonderfulSkill);
        }
    }
}

/// <summary>The last of the skills of wonder: the hero loses health all the time, but never dies of it.</summary>
public sealed class SkillAlone9900099 : SkillAloneBase
{
    private static readonly WindowID[] pausingWindows =
    [
        WindowID_PopWindow, WindowID_GetSkillList, WindowID_EventGodSpring, WindowID_EventGodWish,
        WindowID_EventBlackShop, WindowID_EventZhongShi, WindowID_LuckDraw, WindowID_RemoveSkill,
    ];

    private float secondsToDrain;

    private bool IsPaused
    {
        get
        {
            var isWon = GameLogic.Release.MapCreatorCtrl.IsLastOfStage && m_Entity.IsLastMonster();
            return isWon || m_Entity.GetIsDead() || Data.CurrentHP < 2 || Array.Exists(pausingWindows, WindowUI.IsWindowOpened);
        }
    }

    protected override void OnInstall()
    {
        secondsToDrain = GetInt("tiem", 3);
        EachFrame(delta =>
        {
            if (IsPaused)
                return;
            secondsToDrain -= delta;
            if (secondsToDrain > 0)
                return;
            secondsToDrain = GetInt("tiem", 3);
            Drain();
        });
    }

    private void Drain()
    {
        var loss = Math.Min((long)(GetHiratio(0.01f) * Data.MaxHP), Data.CurrentHP - 1);
        if (loss <= 0)
            return;
        var change = Data.ChangeHP(entity: null, -loss);
        if (change != 0)
            GameLogic.CreateHPChanger(from: null, m_Entity, new() { real_hit = change });
    }
}

/// <summary>
/// Each death takes something out of the gauge, except the deaths of monsters that <see cref="SkillAlone9900002"/> has called.
/// </summary>
public sealed class SkillAlone9900007 : SkillAloneBase
{
    private const int CalledMonster = 3268;

    protected override void OnInstall() => On(fighter => ref fighter.OnEntityWillDead, dead =>
    {
        var gauge = Save.LocalSave.Instance.Notes["WonderfulValue"];
        if (dead.Exists() && dead != m_Entity && dead.ClassID != CalledMonster)
            GameLogic.Release.MapCreatorCtrl.SubtractWonderfulValue(Math.Min(gauge, GetInt("value", 1)));
    });
}
