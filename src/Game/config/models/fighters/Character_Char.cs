namespace TableTool;

/// <summary>Anything that stands, walks or fights: heroes, monsters, pets, towers.</summary>
[TableRow]
public sealed partial class Character_Char
{
    public int CharID = -1;
    public int TypeID = -1; // an EntityType
    public string? ModelID;
    [IdOf("Fx_fx")] public int ZhanShiEffect = -1; // effect on the model in windows
    public float BodyScale;
    public string? TextureID;
    [IdOf("Weapon_weapon")] public int WeaponID = -1;
    [IdOf("Weapon_weapon")] public int[]? OtherWeapon;
    public int Attackrangetype = -1;
    public int Speed = -1; // 0: never moves
    public int HP = -1;
    public int RotateSpeed = -1;
    public int BodyAttack = -1; // damage by touch
    public int Divide = -1; // 0: does not split, and so drops things
    [IdOf("Skill_skill")] public int[]? Skills;
    public float BackRatio;
    public float[]? ActionSpeed; // speeds of its clips, standing first
    [IdOf("Fx_fx")] public int HittedEffectID = -1;
    [IdOf("Sound_sound")] public int DeadSoundID = -1;
    public int Cache = -1; // how many are kept to be used again
    public string? ActionAI; // the class that moves it
    public float FindTargetDis = 2147483648f;
    public bool NotDrop;
    public int WingID = -1;

    public int GetWeaponID(int index, int defaultID) =>
        OtherWeapon is { } others && (uint)index < (uint)others.Length ? others[index] : defaultID;

    /// <summary>A random one of its other weapons; its first when it has no others.</summary>
    public int GetRanWeaponID() => OtherWeapon is { Length: > 0 } others ? others[GameRandom.Range(0, others.Length)] : WeaponID;
}

public sealed class Character_CharModel(LocalModelManager tables) : LocalModel<Character_Char, int>(tables)
{
    /// <summary>The class that moves a character; empty when there is no such character.</summary>
    public string? GetActionAI(int charID) => GetBeanById(charID) is { } row ? row.ActionAI : "";
}
