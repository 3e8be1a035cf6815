using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>Characters and the scenes they come into.</summary>
public partial class GraphicInterface
{
    /// <summary>Tells whether the account still needs a character.</summary>
    public virtual void OnCharGetList(bool isNeedCreate) { }
    public virtual void OnLoginLineNo(PDLoginLineNo input) { }
    public virtual void OnCharCreate(PDCreateCharResult input) { }
    public virtual void OnCharLogin(PDCharLoginResult input) { }
    public virtual void OnCharDelete(PDDeleteCharResult input) { }
    public virtual void OnLeaveScene() { }
    public virtual void OnEnterScene(PDEnterSceneNotify input, bool isChangeScene, int flag) { }
    public virtual void OnCharLogout() { }
}
