namespace TableTool;

/// <summary>Something that acts on a fighter for a time: fire, ice, a blessing.</summary>
[TableRow]
public sealed partial class Buff_alone
{
    public int BuffID = -1;
    public int ScriptBuffID = -1; // class "BuffAlone" + this
    public string? Notes;
    [IdOf("Fx_fx")] public int FxId = -1;
    public int OverType = -1; // 0: one at a time, 1: they add up
    public int BuffType = -1; // 1: stuns, and only by chance
    public int DizzyChance = -1; // per cent
    public string? Attribute;
    [Column("OverlapCount")] public int BaseOverlapCount; // 0: no limit
    public bool IsFirstEffect;
    public int DoInterval = -1; // milliseconds
    public DBCKeyValue[]? AllEffect; // effect texts by skill level
    [AttributeTexts] public DBCKeyValue[]? Attributes; // by skill level
    public DBCKeyValue[]? ArgsContent;
    public int Time = -1;
    public int Delay_time = -1;
    public string? AttrName;

    private NamedArgs inputs = new();
    private int moreOverlaps;
    private LevelTexts? effects;
    private LevelTexts? attributes;

    // Read once: in a fight the same buffs come again and again.
    private readonly Dictionary<int, BuffData?[]> stepsByLevel = [];
    private readonly Dictionary<int, Goods_goods.GoodData[]> attributesByLevel = [];

    /// <summary>How many of this buff may act on a fighter at once; below 1 there is no limit.</summary>
    public int OverlapCount => BaseOverlapCount + moreOverlaps;

    /// <summary>Lets more of these buffs act on a fighter at once; a negative number takes that back.</summary>
    public void ModifyOverlapCount(int count)
    {
        moreOverlaps = Math.Max(0, moreOverlaps + count);
        OverType = OverlapCount >= 1 ? 1 : 0;
    }

    public int GetInputParamInt(string key, int defaultValue) => inputs.GetInt(key, defaultValue);

    public string[]? GetEffectListByLevel(int skillLevel) => (effects ??= new(AllEffect, lowestLevel: 0)).TextsAt(skillLevel);

    public string[]? GetAttributesByLevel(int skillLevel) => (attributes ??= new(Attributes, lowestLevel: 1)).TextsAt(skillLevel);

    /// <summary>
    /// The effects at a skill level. All fighters share them, so one copies them before use. A malformed text gives null.
    /// </summary>
    public BuffData?[] GetSteps(int skillLevel)
    {
        if (stepsByLevel.TryGetValue(skillLevel, out var cached))
            return cached;
        BuffData?[] steps = [.. (GetEffectListByLevel(skillLevel) ?? []).Select(GetGoodDataEvery)];
        stepsByLevel.Add(skillLevel, steps);
        return steps;
    }

    /// <summary>The attributes at a skill level. All fighters share them, so one copies them before use.</summary>
    public Goods_goods.GoodData[] GetAttributes(int skillLevel)
    {
        if (attributesByLevel.TryGetValue(skillLevel, out var cached))
            return cached;
        Goods_goods.GoodData[] changes = [.. Goods_goods.GetGoodDatas(GetAttributesByLevel(skillLevel))];
        attributesByLevel.Add(skillLevel, changes);
        return changes;
    }

    /// <summary>
    /// Reads one effect text: "HP - 5", or "HP - 500/5" for an effect that comes every 500 milliseconds. Arguments can follow after "|".
    /// Null when the text is malformed.
    /// </summary>
    public BuffData? GetGoodDataEvery(string text)
    {
        var parts = text.Split('|', StringSplitOptions.RemoveEmptyEntries);
        if (parts is not [var effect, .. var args] || effect.Split(' ') is not [var type, var sign, var amount, ..])
            return null;
        var slash = amount.IndexOf('/');
        if (ReadStep(type, sign, amount[(slash + 1)..]) is not { } data)
            return null;
        var period = slash >= 0 && int.TryParse(amount[..slash], out var milliseconds) ? milliseconds : DoInterval;
        data.updatetime = period >= 1 ? period / 1000f : -1;
        data.SetArgs(args);
        return data;
    }

    /// <summary>Only the arguments of an effect text, which may have no step.</summary>
    public static NamedArgs GetArgsEvery(string text)
    {
        var args = new NamedArgs();
        foreach (var part in text.Split('|', StringSplitOptions.RemoveEmptyEntries))
            args.OnParseArgs(part);
        return args;
    }

    /// <summary>A record that one fighter may change.</summary>
    public override Buff_alone Copy()
    {
        var copy = (Buff_alone)MemberwiseClone();
        copy.BaseOverlapCount = OverlapCount;
        copy.moreOverlaps = 0;
        copy.ArgsContent = null;
        copy.inputs = new();
        return copy;
    }

    private static BuffData? ReadStep(string type, string sign, string amount)
    {
        if (!ValueHelper.ConvertFloat(amount, out var value))
            return null;
        var symbol = Goods_goods.GetSymbol(sign);
        return new() { hittype = type, symbol = symbol, updatetime = -1, value = value * symbol / (type.Contains('%') ? 100 : 1) };
    }
}

public sealed class Buff_aloneModel(LocalModelManager tables) : LocalModel<Buff_alone, int>(tables);

/// <summary>One effect of a buff while it acts.</summary>
public sealed class BuffData
{
    public int symbol;
    public float updatetime; // seconds; -1: once
    public float value;
    public int hurtCount;
    public string hittype = "";
    public float current_time;

    private NamedArgs inputs = new();

    public void SetArgs(string[] args) => Array.ForEach(args, arg => inputs.OnParseArgs(arg));

    public int GetInputParamInt(string key, int defaultValue) => inputs.GetInt(key, defaultValue);

    public float GetInputParamFloat(string key, float defaultValue) => inputs.GetFloat(key, defaultValue);

    [ForScripts]
    public string? GetInputParamStr(string key, string? defaultValue) => inputs.GetText(key, defaultValue);

    /// <summary>Copies the effect for another fighter. Both share the arguments.</summary>
    /// <param name="unusedRecord">A record that nobody needs any more.</param>
    public BuffData Copy(BuffData? unusedRecord = null)
    {
        if (unusedRecord is null)
            return (BuffData)MemberwiseClone();
        unusedRecord.symbol = symbol;
        unusedRecord.updatetime = updatetime;
        unusedRecord.value = value;
        unusedRecord.hurtCount = hurtCount;
        unusedRecord.hittype = hittype;
        unusedRecord.current_time = current_time;
        unusedRecord.inputs = inputs;
        return unusedRecord;
    }
}
