using System.Numerics;
using Game.Battle;
using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static Game.Battle.TurnTableType;

namespace LocalServer;

/// <summary>
/// The wheels of luck that a hero meets during a run. A wheel turns once, or twice for a hero with the skill for it, and does not stop at
/// the same field again. Only <see cref="LuckWheel.Room"/> is drawn by the client.
/// </summary>
internal static class Wheels
{
    private const int FieldCount = 6;

    public static void Register(HandlerTable on) => on.Command(GAME_BEHAVIOR_LUCK_TURNTABLE, Spin);

    /// <summary>By how much the luck of this run multiplies a reward that a room holds.</summary>
    public static int RewardFactor(Request request, int type, int key) => ((TurnTableType)request.Player.Memory.Luck, type) switch
    {
        (Reward_Gold2 or Reward_All2, Rewards.Money) when key == Currency.Gold => 2,
        (Reward_Gold3 or Reward_All3, Rewards.Money) when key == Currency.Gold => 3,
        (Reward_Item2 or Reward_All2, Rewards.Item) => 2,
        (Reward_Item3 or Reward_All3, Rewards.Item) => 3,
        _ => 1,
    };

    private static void Spin(Request request)
    {
        Bargains.CheckInRoom(request);
        var wheel = (LuckWheel)request.Argument(1, max: (int)LuckWheel.Room);
        var memory = request.Player.Memory;
        if (wheel == LuckWheel.Room)
        {
            PayOfferings(request);
            return;
        }

        var room = request.Player.Journey.Room;
        var isSecondTurn = request.RawArgument(3) == 1;
        var wonFields = memory.WheelRoom == room ? memory.WheelFields : 0;
        if (BitOperations.PopCount((uint)wonFields) != (isSecondTurn ? 1 : 0))
            throw new Refusal(RefusalCode.Taken, "the wheel of this room has been turned");
        if (wheel == LuckWheel.Run && !isSecondTurn)
            request.Pay(Currency.Diamonds, TurnTableData.RunWheelPrice);
        int[] openFields = [.. Enumerable.Range(0, FieldCount).Where(index => (wonFields & 1 << index) == 0)];
        var field = openFields[request.Player.Draw(0, openFields.Length - 1)];
        memory.WheelRoom = room;
        memory.WheelFields = wonFields | 1 << field;
        if (wheel == LuckWheel.Run)
        {
            var luck = (int)Reward_Gold2 + field;
            memory.Luck = isSecondTurn ? Math.Max(memory.Luck, luck) : luck; // the second turn takes nothing away
        }
        else if (request.Server.Rules.Stage_Level_stagechapter.GetBeanByChapter(request.Player.Run.RunStage) is { } stage)
        {
            var prize = Stage_Level_stagechapter.ReadWheel(wheel == LuckWheel.First ? stage.GoldTurn : stage.AdTurn)[field];
            if (prize.Amount > 0)
                request.Credit(prize.Currency, prize.Amount, Rewards.KeptSecret);
        }

        request.Answer(GAME_BEHAVIOR_LUCK_TURNTABLE, (int)wheel, field);
    }

    /// <summary>
    /// Gives the offerings that a turn of the room's wheel has brought. The client drew the field. The server remembers which turns were
    /// paid, so that none pays again after the game was closed and opened.
    /// </summary>
    private static void PayOfferings(Request request)
    {
        var memory = request.Player.Memory;
        var room = request.Player.Journey.Room;
        var turn = request.Argument(3, max: FieldCount - 1);
        if (memory.TurnRoom == room && turn < memory.Turns)
            throw new Refusal(RefusalCode.Taken, $"turn {turn} of the wheel of this room was paid");
        memory.TurnRoom = room;
        memory.Turns = turn + 1;
        request.Credit(Currency.Offerings,
            request.Argument(2, min: 1, max: request.Server.Rules.Exp_exp.GetAllBeans().Max(static level => level.Exp)));
        request.Answer(GAME_BEHAVIOR_LUCK_TURNTABLE, (int)LuckWheel.Room);
    }
}
