namespace TableTool;

public sealed partial class Buff_alone
{
    /// <summary>Gives the buff numbers and texts of its own, each as "name:value".</summary>
    public void SetArgs(string[] args) => Array.ForEach(args, arg => inputs.OnParseArgs(arg));

    public float GetInputParamFloat(string key, float define_val) => inputs.GetFloat(key, define_val);

    public string? GetInputParamStr(string key, string? define_val) => inputs.GetText(key, define_val);

    /// <summary>Reads the short form, "HP - 5": no period and no arguments.</summary>
    public static BuffData? GetGoodDataFirst(string text) =>
        text.Split(' ') is [var type, var sign, var amount, ..] ? ReadStep(type, sign, amount) : null;
}
