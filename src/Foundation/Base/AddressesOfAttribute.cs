namespace Foundation;

/// <summary>
/// The compiler gives this class an address for each path that the other one names: <c>LOGIN => DOMAIN + Paths.LOGIN</c>. What it writes itself
/// stays. The class must be partial, and have a DOMAIN.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AddressesOfAttribute(Type paths) : Attribute
{
    public Type Paths => paths;
}
