/*
 * Exposes the attribute's constructor arguments as read-only properties for reading its message.
 */
namespace Qel;

public sealed partial class InformationAttribute
{
    public string Message => message;

    public InformationType Type => type;

    public bool MessageAfterProperty => messageAfterProperty;
}
