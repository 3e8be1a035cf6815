/*
 * Creates a REAL shadow only when opened for the main player; closing and clearing both destroy
 * the shadow but leave the main player flag as it was.
 */
namespace Engine;

public sealed partial class AvatarShadow
{
    private bool isMainPlayer;

    public void OpenShadow(bool isMain)
    {
        isMainPlayer = isMain;
        if (isMain)
            CreatShadow(SHADOW_TYPE.REAL);
    }

    public void CloseShadow() => DestroyShadow();

    public void Clear() => DestroyShadow();

    public SHADOW_TYPE GetCurrentShadowType() => currentShadowType;

    public bool IsMainPlayer() => isMainPlayer;

    public void OnScaleChange()
    {
    }
}
