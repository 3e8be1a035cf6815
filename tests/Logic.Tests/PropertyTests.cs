/*
 * Checks the arithmetic of property changes on one attack value whose base is 100. The constructor
 * binds the updater box to the value store, and Change queues changes that Value flushes before it
 * reads the result. Updaters live in shared singletons, so Dispose resets them after each test.
 */
using static ClientLogic.Logic.OPT_SIGN;
using static ClientLogic.Logic.PROPERTY_UPDATE_SRC_TYPE;

namespace Logic.Tests;

/// <summary>What changes an object's properties, and in which order.</summary>
public sealed class PropertyTests : IDisposable
{
    private const int Attack = (int)PropertyType.PHY_ATK;

    private readonly PropertyLogicBox values = new();
    private readonly PropertyUpdaterBox box = new();

    public PropertyTests()
    {
        box.Create(values);
        box.GetUpdater(Attack).RegisterProperty(Attack, 100);
    }

    public void Dispose() => Singletons.Reset();

    private int Value
    {
        get
        {
            box.FlushAll();
            return values.GetPropValue(Attack);
        }
    }

    private int Change(long value, OPT_SIGN how, PROPERTY_UPDATE_SRC_TYPE source, uint duration = 0) =>
        box.RegisterUpdate(Attack, value, (byte)how, (byte)source, 1, 0, duration);

    [Fact]
    public void Sums_come_first_then_the_sources_in_their_order()
    {
        Change(2, OS_MUL, PUST_APPEND);
        Change(10, OS_ADD_RATE, PUST_EFFECT);
        Change(20, OS_ADD, PUST_EQIUP);
        Change(1000, OS_ADD, PUST_APPEND);
        // 100 + 20 = 120, then 10 percent more is 132, then doubled is 264. The 1000 added under
        // PUST_APPEND does not show in the result.
        Assert.Equal(264, Value);
        box.UnRegisterPropertyUpdate((byte)PUST_EQIUP, 1);
        Assert.Equal(220, Value);
        Change(-1000, OS_ADD, PUST_SKILL);
        // The sum is now negative, 100 - 1000, and the final value stops at 0.
        Assert.Equal(0, Value);
    }

    [Fact]
    public void A_sum_that_is_too_large_wraps_around()
    {
        Change(long.MaxValue, OS_ADD, PUST_SKILL);
        Change(long.MaxValue, OS_ADD, PUST_SKILL);
        // Two times long.MaxValue overflows to -2, so 100 becomes 98 without an exception.
        Assert.Equal(98, Value);
    }

    /// <summary>
    /// Dividing by 0 leaves the value as it is. The rates are percents: 7 * 150 / 100 = 10.5 gives
    /// 10, and 15 + 1.5 gives 16.
    /// </summary>
    [Theory]
    [InlineData(10, OS_DIV, 0, 10)]
    [InlineData(10, OS_DIV, -3, -3)]
    [InlineData(7, OS_MUL_RATE, 150, 10)]
    [InlineData(15, OS_ADD_RATE, 10, 16)]
    public void Divisions_drop_the_rest(long value, OPT_SIGN how, long by, long result) =>
        Assert.Equal(result,
            new UpdateInfo(by, null, how, 0, 1, 0).Calc(GamePropertyHelper.GetBasePropertyInfoByInt(0)!, null, value, value));

    [Fact]
    public void A_change_for_a_while_ends()
    {
        var index = Change(50, OS_ADD, PUST_EFFECT, duration: 1000);
        Assert.Equal(150, Value);
        // The change still holds at exactly its duration and ends one tick later. Its index is
        // then given out again.
        box.HeartBeat(TimeAPI.GetTick() + 1000);
        Assert.Equal(150, Value);
        box.HeartBeat(TimeAPI.GetTick() + 1001);
        Assert.Equal(100, Value);
        Assert.Equal(index, Change(1, OS_ADD, PUST_EFFECT));
    }

    [Fact]
    public void Every_refusal_has_its_words() => Assert.Equal((608, "", "物品无效", false, "正在战斗无法离开"),
        (GameErrorInfo.ErrorList.Count, GameErrorInfo.ErrorList[10], GameErrorInfo.ErrorList[906],
            GameErrorInfo.ErrorList.ContainsKey(26), GameErrorHelper.ClientErrorList[20004]));
}
