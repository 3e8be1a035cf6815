using Game.App;
using Game.Ui;
using static Game.Ui.WindowID;

namespace Game.Battle;

// What moves the gauge of wonder in the defence of the tribe, and what its last skill costs.

/// <summary>Every defence begins with it: strong enemies fill the gauge, and a fallen boss lets the hero give a skill away.</summary>
public sealed class SkillAlone9900000 : SkillAloneBase
{
    private const int Doom = 9900099, Full = 100;
    private const float Pause = 0.1f;

    private bool isBossDead;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    private bool IsWon => isBossDead && !Map.IsWonderSettled && m_Entity.IsLastMonster();

    protected override void OnInstall()
    {
        On(fighter => ref fighter.OnHitted, (attacker, _, _) =>
        {
            if (attacker.Exists() && (attacker.IsBoos || attacker.IsElite))
                Map.AddWonderfulValue(GetInt("value"), showTip: false);
        });
        On(fighter => ref fighter.OnEntityWillDead, dead =>
        {
            isBossDead |= dead.Exists() && dead.IsBoos && !Map.IsWonderSettled;
            if (IsWon)
                After(Pause, LetGo);
        });
    }

    /// <summary>The player chooses, unless the last of the skills is there: then it is that one.</summary>
    private void LetGo()
    {
        if (!IsWon)
            return;
        isBossDead = false;
        if (m_Entity.IsSkillActive(Doom))
        {
            Map.RemoveWonderfulSkill(m_Entity, Doom);
            Map.SubtractWonderfulValue(Full);
        }
        else
        {
            WonderfulFightData.ShowInfo(NotifyConst.On_RemoveWonderfulSkill);
        }
    }
}

/// <summary>The last of the skills of wonder: the hero loses life all the time, but never the rest of it.</summary>
public sealed class SkillAlone9900099 : SkillAloneBase
{
    private static readonly WindowID[] restful =
    [
        WindowID_PopWindow, WindowID_GetSkillList, WindowID_EventGodSpring, WindowID_EventGodWish,
        WindowID_EventBlackShop, WindowID_EventZhongShi, WindowID_LuckDraw, WindowID_RemoveSkill,
    ];

    private float left;

    private bool Rests
    {
        get
        {
            var isWon = GameLogic.Release.MapCreatorCtrl.IsLastOfStage && m_Entity.IsLastMonster();
            return isWon || m_Entity.GetIsDead() || Data.CurrentHP < 2 || Array.Exists(restful, WindowUI.IsWindowOpened);
        }
    }

    protected override void OnInstall()
    {
        left = GetInt("tiem", 3);
        EachFrame(delta =>
        {
            if (Rests)
                return;
            left -= delta;
            if (left > 0)
                return;
            left = GetInt("tiem", 3);
            Drain();
        });
    }

    private void Drain()
    {
        var loss = Math.Min((long)(GetHiratio(0.01f) * Data.MaxHP), Data.CurrentHP - 1);
        if (loss <= 0)
            return;
        var change = Data.ChangeHP(null, -loss);
        if (change != 0)
            GameLogic.CreateHPChanger(null, m_Entity, new() { real_hit = change });
    }
}

/// <summary>Each of the dead takes something out of the gauge.</summary>
public sealed class SkillAlone9900007 : SkillAloneBase
{
    private const int Guest = 3268;

    protected override void OnInstall() => On(fighter => ref fighter.OnEntityWillDead, dead =>
    {
        var gauge = Save.LocalSave.Instance.Notes["WonderfulValue"];
        if (dead.Exists() && dead != m_Entity && dead.ClassID != Guest)
            GameLogic.Release.MapCreatorCtrl.SubtractWonderfulValue(Math.Min(gauge, GetInt("value", 1)));
    });
}
