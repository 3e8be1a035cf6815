using System.Numerics;
using Game.Battle;
using Screens.Home;
using static Game.Battle.TurnTableType;

namespace Screens.Battle;

/// <summary>Pays the prize of a wheel's field, and shows it to the player.</summary>
internal static class WheelPrize
{
    private const int ExpRadius = 2;

    private static LanguageManager Texts => LanguageManager.Instance;

    /// <summary>The id of the skill in a row of the wheel's table; 0 when there is none.</summary>
    public static int SkillOf(int row) => Tables.Room_eventgameturn.GetBeanById(row)?.GetID ?? 0;

    /// <summary>Pays the prize of a field.</summary>
    /// <param name="turnIndex">The number of the turn at this wheel, from 0 on.</param>
    public static void Pay(TurnTableData field, int turnIndex = 0)
    {
        if (GameLogic.Self is not { } hero)
            return;
        var number = Convert.ToInt64(field.value ?? 0);
        var id = (int)number; // of a skill, an attribute or a row of chances
        switch (field.type)
        {
            case ExpBig or ExpSmall when number > 0:
                Save.base_lg.Game_LuckTurntable((int)LuckWheel.Room, (int)number, turnIndex);
                GameLogic.Release.Mode.CreateGoods(hero.position, GameLogic.GetExpList((int)number), ExpRadius);
                break;
            case PlayerSkill:
                hero.LearnExtraSkill(id, 1);
                Save.DoorSkills.Give(id, 1, nextSkill: 0); // a resumed run gives it to him again
                ShowSkillTip(id);
                break;
            case EventSkill when SkillOf(id) is > 0 and var skill:
                hero.AddSkill(skill);
                ShowSkillTip(skill);
                break;
            case HPAdd:
                hero.AddSkillAttribute(id, 1);
                ShowSkillTip(id);
                break;
            case Empty:
                ShowTip(Text("GameTurn_EmptyTitle"), Text("GameTurn_EmptyContent"));
                break;
            case Gold:
                PayGold(number * (GameLogic.Release.MapCreatorCtrl.GetTurnTableGold() / 100));
                break;
            case Diamond:
                ShowTip(Text("GameTurn_DiamondTitle"), Text("GameTurn_DiamondContent", number));
                CurrencyFlyCtrl.PlayGet(CurrencyType.Diamond, number);
                break;
            case >= Reward_Gold2 and <= Reward_All3:
                GameLogic.Hold.BattleData.SetRewardType(field.type);
                break;
        }
    }

    private static void PayGold(long amount)
    {
        ShowTip(Text("GameTurn_GoldTitle"), Text("GameTurn_GoldContent", amount));
        if (amount <= 0 || Mvc.Patterns.Facade.Instance.RetrieveMediator(nameof(BattleModuleMediator)) is not WindowMediator hud)
            return;
        if (hud.GetEvent(BattleModuleMediator.Event_GetGoldPosition) is Vector3 pursePosition)
            CurrencyFlyCtrl.PlayGet(CurrencyType.BattleGold, amount, isReward: false, start: Vector3.Zero, pursePosition);
    }

    private static void ShowSkillTip(int skill) => ShowTip(Texts.GetSkillName(skill), Texts.GetSkillContent(skill));

    private static void ShowTip(string title, string text) => TipsManager.Instance.Show(title, text, atOnce: false);
}
