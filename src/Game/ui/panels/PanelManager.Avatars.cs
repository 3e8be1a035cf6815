/*
 * Answers what scripts ask about heroes on panels without creating any. The CreateUIRole and
 * LinkUIRole overloads fill in the missing arguments and all end in the longest LinkUIRole, which
 * returns 0. The methods that would change an avatar have empty bodies, so they can be called in
 * any order and with any number. GetScaleFactor alone does work: it passes on what UICamera gives.
 */
using Com.Cameras;
using Game.App;

namespace Com.Manager;

/// <summary>Heroes on panels, as scripts ask for them. Screens show theirs themselves, so each answer is that there is none.</summary>
public sealed partial class PanelManager
{
    /// <summary>Stands for no avatar.</summary>
    private const uint None = uint.MaxValue;

    public int CreateUIRole(int model_id, ScriptFunction? func) => CreateUIRole(model_id, None, func);

    public int CreateUIRole(int model_id, uint copy_unique_id, ScriptFunction? func) => LinkUIRole(model_id, copy_unique_id, null, func);

    public int LinkUIRole(int model_id, Transform? parent) => LinkUIRole(model_id, None, parent);

    public int LinkUIRole(int model_id, Transform? parent, int jobType) => LinkUIRole(model_id, None, parent, null, jobType);

    public int LinkUIRole(int model_id, Transform? parent, ScriptFunction? func) => LinkUIRole(model_id, None, parent, func);

    /// <summary>
    /// The end of the chain for all overloads. The arguments are ignored and func is not called, so
    /// a script must go by the returned 0 and not wait for its callback.
    /// </summary>
    public int LinkUIRole(int model_id, uint copy_unique_id, Transform? parent, ScriptFunction? func = null, int jobType = 0, bool useDefault = true) => 0;

    public void ActiveSoule(uint unique_id, bool active)
    {
    }

    public void ActiveWing(uint unique_id, bool active)
    {
    }

    public void UpdateFashionModelByItemID(uint unique_id, uint item_id)
    {
    }

    public void UpdateItemModelByItemID(uint unique_id, uint item_id, int branch)
    {
    }

    public void RemoveFashionEffect(uint unique_id)
    {
    }

    public void PlayUIAvatarAction(uint unique_id, int actionID)
    {
    }

    public void SetUIRoleParent(uint unique_id, Transform? trans)
    {
    }

    public void SetUIRoleLocalPos(uint unique_id, float x, float y, float z)
    {
    }

    public void SetUIRoleLocalRot(uint unique_id, float x, float y, float z)
    {
    }

    public void SetUIRoleScale(uint unique_id, float scale)
    {
    }

    public void SetRenderOrder(uint unique_id, int order)
    {
    }

    /// <inheritdoc cref="UICamera.GetScaleFactor"/>
    public float GetScaleFactor() => UICamera.GetScaleFactor();
}
