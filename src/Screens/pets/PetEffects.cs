namespace Screens.Pets;

internal static class PetEffects
{
    /// <summary>Plays an effect. If its table has no such row, that is reported under the name of the owner.</summary>
    /// <returns>Whether there is such an effect.</returns>
    public static bool TryPlay(this EffectLoader effect, SceneObject owner, [IdOf("Fx_fx")] int id, Transform anchor)
    {
        if (Tables.Fx_fx.GetBeanById(id) is null)
        {
            SdkManager.CrashReport(owner.Name, $"PlayEffect[{id}] is null.");
            return false;
        }

        effect.PlayUIEffect(id, anchor);
        return true;
    }
}
