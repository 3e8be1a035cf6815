namespace Game.Battle;

/// <summary>Sounds that many weapons of bosses share.</summary>
internal static class WeaponSounds
{
    public const int ThrowSound = 2005001, RoarSound = 2003004;
}
