namespace TableTool;

/// <summary>What a weapon fires: the class that moves it, and how it looks.</summary>
[TableRow("Bullet")]
public sealed partial class Bullet_bullet
{
    public int ID = -1; // that of a weapon
    public string? ScriptName;
    public string? ResName;
    public string[]? Args;
    public int Ballistic = -1;
    [IdOf("Curve_curve", Use = "height")] public int CurveID = -1;
    public string? ModelID;
    public string? CreatePath;
    public bool OnlyDmg;

    /// <summary>The effect at the muzzle; null when the weapon's own is shown.</summary>
    public string? FlashPath => string.IsNullOrEmpty(CreatePath) ? null : field ??= "Game/BulletCreate/" + CreatePath;
}
