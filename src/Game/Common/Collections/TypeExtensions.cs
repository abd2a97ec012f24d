using System.Reflection;
using System.Text.Json.Serialization;
using Libs.NExtensions.NTools.NHelpers;
using SkiaSharp;

namespace Slot.Core;

public static class TypeExtensions
{
    private static readonly HashSet<Type> EngineSerializablePrimitiveTypes =
    [
        typeof(bool), typeof(byte), typeof(sbyte), typeof(char), typeof(double), typeof(float), typeof(int), typeof(uint),
        typeof(long), typeof(ulong), typeof(short), typeof(ushort), typeof(string),
    ];

    private static readonly HashSet<Type> EngineSerializableBuiltinTypes =
    [
        typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(System.Drawing.RectangleF), typeof(Quaternion), typeof(Matrix4x4),
        typeof(SKColorF), typeof(SKColor), typeof(Curve), typeof(Edges), typeof(TextStyle),
    ];

    /// <summary>Returns whether this type can be serialized: a simple value, an actor, a <see cref="ConfigSO"/> or a serializable class.</summary>
    public static bool IsEngineSerializable(this Type type)
    {
        bool isSerializableClass = type.IsDefined(typeof(SerializableAttribute)) && type.GetSerializedFields().Any()
            && type.Namespace?.StartsWith("System") != true;
        bool isEngineObject = (type.InheritsFrom(typeof(Actor)) || type.InheritsFrom(typeof(ConfigSO))) && !type.IsGenericTypeDefinition;
        bool isValue = type.IsEnum || EngineSerializablePrimitiveTypes.Contains(type) || EngineSerializableBuiltinTypes.Contains(type);
        return !type.IsAbstract && (isSerializableClass || isEngineObject || isValue);
    }

    public static bool InheritsFrom(this Type typeToCheck, Type baseType) =>
        baseType.IsAssignableFrom(typeToCheck) || baseType.IsGenericType && typeToCheck.IsSubclassOfRawGeneric(baseType);

    public static bool IsSubclassOfRawGeneric(this Type typeToCheck, Type generic) => NHelpers.IsSubclassOfRawGeneric(generic, typeToCheck);

    /// <summary>Returns the instance fields that are public or marked with <see cref="JsonIncludeAttribute"/>.</summary>
    public static IEnumerable<FieldInfo> GetSerializedFields(this Type type) => type
        .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        .Where(field => field.IsPublic || field.IsDefined(typeof(JsonIncludeAttribute)));
}

/// <summary>Marks a field whose value is one of the constants of a class, for an editing tool that lists them. Unused in the game.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ConstDropValueAttribute(Type classType) : Attribute
{
    public Type ClassType => classType;
}
