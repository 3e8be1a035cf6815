using Game.Battle;
using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static Game.Battle.TurnTableType;

namespace LocalServer;

/// <summary>The wheels that a hero meets on his way. Each room has one, and it turns once.</summary>
internal static class Wheels
{
    public static void Register(HandlerTable on) => on.Command(GAME_BEHAVIOR_LUCK_TURNTABLE, r =>
    {
        Bargains.CheckRoom(r);
        var (wheel, memory) = ((LuckWheel)r.Number(1, 0, (int)LuckWheel.Run), r.Player.Memory);
        if (memory.WheelRoom == r.Player.Journey.Room)
            throw new Refusal(RefusalCode.Taken, "the wheel of this room has been turned");
        if (wheel == LuckWheel.Run)
            r.Pay(Currency.Diamonds, TurnTableData.RunPrice);
        memory.WheelRoom = r.Player.Journey.Room;
        var place = r.Player.Draw(0, 5);
        if (wheel == LuckWheel.Run)
            memory.Luck = (int)Reward_Gold2 + place;
        else if (r.Server.Rules.Stage_Level_stagechapter.GetBeanByChapter(r.Player.Run.RunStage) is { } stage
            && Stage_Level_stagechapter.ReadWheel(wheel == LuckWheel.First ? stage.GoldTurn : stage.AdTurn)[place] is { Amount: > 0 } prize)
            r.Earn(prize.Currency, prize.Amount);
        r.Answer(GAME_BEHAVIOR_LUCK_TURNTABLE, (int)wheel, place);
    });

    /// <summary>By how much the wheel makes what rooms hold more.</summary>
    public static int Luck(Request r, int type, int key) => ((TurnTableType)r.Player.Memory.Luck, type) switch
    {
        (Reward_Gold2 or Reward_All2, Rewards.Money) when key == Currency.Gold => 2,
        (Reward_Gold3 or Reward_All3, Rewards.Money) when key == Currency.Gold => 3,
        (Reward_Item2 or Reward_All2, Rewards.Item) => 2,
        (Reward_Item3 or Reward_All3, Rewards.Item) => 3,
        _ => 1,
    };
}
