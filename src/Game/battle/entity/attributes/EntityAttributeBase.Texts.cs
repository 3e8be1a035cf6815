namespace Game.Battle;

public sealed partial class EntityAttributeBase
{
    /// <summary>Applies an attribute text such as "Attack% + 20"; false when it is malformed or its name unknown.</summary>
    public bool Excute(string text) => Excute(text, isAdd: true);

    /// <summary>Applies an attribute text, or takes it back.</summary>
    public bool Excute(string text, bool isAdd) =>
        Goods_goods.GetGoodData(text) is { } data && Excute(data.goodType, isAdd ? data.value : -data.value);

    public bool Excute(Goods_goods.GoodData data) => Excute(data.goodType, data.value);

    /// <summary>Changes one number by its name, a percentage in ten-thousandths; false when there is no such name.</summary>
    public bool Excute(string name, float valueNew)
    {
        if (!names.TryGetValue(name, out var attribute))
            return false;
        attribute.Apply(this, valueNew);
        return true;
    }

    /// <summary>Whether there is a number of that name.</summary>
    [ForScripts]
    public static bool Knows(string name) => names.ContainsKey(name);

    public void UpdateSpeed(float speed) => Excute("MoveSpeed", speed);

    /// <summary>An attribute as the player reads it; empty for one that is not shown.</summary>
    public string GetAttrValue(string name) => names.TryGetValue(name, out var attribute) ? attribute.Show?.Invoke(this) ?? "" : "";

    /// <summary>The value of an attribute whose rise or fall is told to the player; 0 for all others.</summary>
    public long GetAttrValueInt(string name) => name switch
    {
        "HPMax" or "HPMax%" => GetCurMaxHP(),
        "Attack" or "Attack%" => AttackValue.Value,
        "Defence" => DefenceValue.Value,
        _ => 0,
    };

    /// <summary>Counts an abnormal state that has come (its index) or gone (the same number below 0).</summary>
    private void CountException(long state)
    {
        if (Math.Abs(state) >= ExceptionCount.Length)
            return;
        ExceptionCount[Math.Abs(state)].UpdateValueCount(state >= 0 ? 1 : -1);
        OnExceptionUpdate?.Invoke();
    }
}
