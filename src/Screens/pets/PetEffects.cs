namespace Screens.Pets;

internal static class PetEffects
{
    /// <summary>Plays an effect; one that has no row is reported.</summary>
    /// <returns>Whether there is one.</returns>
    public static bool PlayOn(this EffectLoader effect, SceneObject owner, [IdOf("Fx_fx")] int id, Transform at)
    {
        if (Tables.Fx_fx.GetBeanById(id) is null)
        {
            SdkManager.CrashReport(owner.Name, $"PlayEffect[{id}] is null.");
            return false;
        }

        effect.PlayUIEffect(id, at);
        return true;
    }
}
