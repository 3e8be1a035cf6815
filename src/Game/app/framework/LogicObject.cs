using System.Runtime.CompilerServices;

/// <summary>
/// A manager of the <see cref="Framework"/>. Its methods return 1 when all is well, else a number that says what is wrong.
/// </summary>
public abstract partial class LogicObject
{
    [ForScripts]
    public string ClassName => GetType().Name;

    [ForScripts]
    public void Track(int code, [CallerMemberName] string operation = "") =>
        Debug.LogWarning($"{ClassName} : {operation} abnormal return, code : {code}");
}
