namespace Libs.NExtensions.NTools.NHelpers;

/// <summary>A side of the screen.</summary>
public enum Direction { NONE, UP, RIGHT, DOWN, LEFT }
