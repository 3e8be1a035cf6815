namespace Game.Battle;

/// <summary>Sounds that many weapons of bosses share.</summary>
internal static class WeaponSounds
{
    public const int Throw = 2005001, Roar = 2003004;
}
